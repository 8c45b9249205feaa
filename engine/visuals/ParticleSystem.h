#pragma once
#include "engine/visuals/ParticleEffect.h"
#include "engine/visuals/Visual.h"

class ModelRenderer;

/// Plays an effect where its object is. Particles fly by formula, so nothing moves unless there is a picture.
class ParticleSystem : public Visual {
public:
    bool playsOnEnable = true;
    float size = 1;  // of the whole effect, on top of the object's scale
    Color tint{1};
    Ref<ModelRenderer> model;  // whose clay some emitters' particles come from
    Vec3 orbit{0};             // degrees a second that its particles circle about the object
    /// Hears of each particle that will fall to the ground, as it starts: where, and after how many seconds.
    Callback<void(const Vec3& place, float seconds)> onFall;

    ParticleSystem() = default;
    explicit ParticleSystem(const std::string& effectName) { SetEffect(effectName); }

    void SetEffect(const std::string& effectName);
    const ParticleEffect* Effect() const { return effect; }
    /// From the beginning; what still flies goes on.
    void Play();
    /// Nothing new comes; what flies goes on.
    void Stop() { playing = false; }
    void Clear() { sparks.clear(); }
    bool IsPlaying() const { return playing; }
    /// Goes on while game time is slow or stands, so many times as fast as the clock on the wall; 0: in game time.
    void SetRealTime(float times);

    void OnEnable() override;
    void OnLateUpdate() override;
    void Show(Frame& frame) const override;

private:
    struct Spark {
        Vec3 start, velocity;
        double born;
        float life, size, turn, spin, floor, seed;
        uint8_t emitter;
    };

    const ParticleEffect* effect = nullptr;
    std::vector<Spark> sparks;
    std::vector<float> due;  // particles owed by each emitter
    double begun = 0;
    double lastFrame = 0;
    bool playing = false;
    float realTime = 0;

    double Now() const;
    Vec3 PlaceOn(const ModelRenderer& renderer) const;
    void Emit(int emitter, int count);
    void ForetellFall(const Spark& spark);
    void ShowSpark(Frame& frame, const Spark& spark, float age) const;
    void ShowLightsAndMarks(Frame& frame) const;
};
