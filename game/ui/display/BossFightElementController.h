#pragma once
#include <string>

#include "engine/interface/Widgets.h"
#include "game/core/Singleton.h"
#include "game/ui/display/Message.h"

/// The boss's name and health. His health comes in ten bars, each of a colour of its own: one is shown, and behind it
/// the next.
class BossFightElementController : public Singleton<BossFightElementController> {
public:
    static constexpr int numBars = 10;
    static constexpr float Height = 96;  // low, or he fights behind it

    Ref<Message> banner;  // with his name, while he shows himself

    static BossFightElementController& Create(Object& parent);

    static void Introduce(const std::string& bossName);
    /// The fight against him begins.
    static void RegisterBoss(float bossHP, const std::string& bossName, const std::string& model);
    bool IsShown() const { return panel->IsActiveSelf(); }

    void OnCreate() override;

private:
    Ref<Object> panel, badge;
    Ref<Gauge> gauge;
    Ref<Label> bossName_Txt, currentBarIndex_Txt;
    float maxHP = 0;
    int shownBar = numBars - 1;

    void AddBanner(Object& parent);
    void ActiveBossUI();
    void HideBossUI();
    void UpdateBars(float newHP);
    void ShowBar(int bar);
};
