#include "engine/cameras/CameraShake.h"

#include <cmath>
#include <map>
#include <string>
#include <vector>

#include "engine/core/Log.h"
#include "engine/files/Read.h"
#include "engine/scene/Scene.h"

namespace {
/// How a kind of blow feels.
struct Profile {
    Vec3 strength{0};  // metres to the side and up, degrees of roll
    float seconds = 0.3f;
    float frequency = 14;  // swings in a second

    RECORD(strength, seconds, frequency)
};

struct Shake {
    const Profile* profile;
    float intensity;
    float passed = 0;

    // Told by sines, not by chance: the view decides who is on screen, so it must go the same way in every run.
    Vec3 Now() const {
        const float left = 1 - passed / profile->seconds;
        const float swing = passed * profile->frequency * 2 * Pi;
        const Vec3 way(std::sin(swing * 0.83f), std::cos(swing), std::sin(swing * 0.61f));
        return profile->strength * way * (intensity * left * left);
    }
};
PerScene<std::vector<Shake>> shakes;

const auto& Profiles() {
    static const auto profiles = Read<std::map<std::string, Profile, std::less<>>>("shakes.json");
    return profiles;
}

const Profile* Find(std::string_view name) {
    const auto found = Profiles().find(name);
    if (found != Profiles().end()) return &found->second;
    Log::Warning("There is no camera shake called ", name);
    return nullptr;
}
}  // namespace

void CameraShake::Load() {
    Profiles();
}

void CameraShake::Play(std::string_view name, float intensity) {
    const Profile* profile = Find(name);
    if (!profile) return;
    std::erase_if(shakes.Get(), [profile](const Shake& shake) { return shake.profile == profile; });
    shakes.Get().push_back({profile, intensity});
}

void CameraShake::StopAll() {
    shakes.Get().clear();
}

Vec3 CameraShake::Now() {
    Vec3 sum{0};
    for (const Shake& shake : shakes.Get()) sum += shake.Now();
    return sum;
}

void CameraShake::Advance(float seconds) {
    for (Shake& shake : shakes.Get()) shake.passed += seconds;
    std::erase_if(shakes.Get(), [](const Shake& shake) { return shake.passed >= shake.profile->seconds; });
}
