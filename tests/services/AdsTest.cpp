// Adverts: what they pay, when they may come, and that everybody who waits for one hears its end.
#include <gtest/gtest.h>

#include "engine/World.h"
#include "engine/interface/Button.h"
#include "game/save/SaveAndLoad.h"
#include "game/save/SaveText.h"
#include "game/services/AdsController.h"
#include "game/services/AdsManager.h"
#include "game/services/HouseNetwork.h"
#include "tests/BareRun.h"
#include "tests/TestFolder.h"

namespace {
class Adverts : public testing::Test {
protected:
    TestFolder folder;
    World world;
    SaveGameClass& save = BuildBareRun();
    int paid = 0, gone = 0, goneBeforePaid = 0;

    Adverts() { world.Frame(); }

    void Ask(int coins = 0) {
        AdsController::Instance()->ShowRewardAds(
            "test",
            [this, coins] {
                goneBeforePaid = gone;
                save.currentGold += coins;
                paid++;
            },
            [this] { gone++; });
    }
    void CloseEarly() {
        world.scene.ForEach<Button>([](Button& button) {
            if (button.object.name == "Close, no reward") button.OnClick();
        });
    }
};

/// Always has what is asked for, and closes it a second later.
class PromptNetwork : public AdNetwork {
public:
    int shown = 0;

    void Start(Callback<void()> onReady) override { onReady(); }
    void Load(AdFormat, const std::string&, Callback<void(bool)> onAnswer) override { onAnswer(true); }
    bool IsReady(AdFormat) const override { return true; }
    void Show(AdFormat, Showing showing) override {
        shown++;
        current = std::move(showing);
        Routines::AfterReal(1, [this] { current.onGone(true); });
    }

private:
    Showing current;
};
}  // namespace

TEST_F(Adverts, PayOnceWhoeverWatchesAndKeepItAtOnce) {
    Ask(500);
    Ask(700);  // beside the first
    EXPECT_EQ(gone, 1) << "one at a time";
    world.Simulate(6);
    EXPECT_EQ(paid, 1);
    EXPECT_EQ(gone, 2);
    EXPECT_EQ(goneBeforePaid, 1) << "whoever waits hears first that he is paid";
    EXPECT_EQ(ReadSave(Files::Read(SaveAndLoad::FilePath()).value_or("")).save.currentGold, 500);
    Ask(700);
    world.Simulate(6);
    EXPECT_EQ(save.currentGold, 1200);
    Ask(900);
    world.Simulate(3);
    CloseEarly();
    world.Simulate(6);
    EXPECT_EQ(save.currentGold, 1200) << "closed early";
    EXPECT_EQ(gone, 4);
    EXPECT_FALSE(Time::IsPaused());
}

TEST_F(Adverts, ThatCannotComeSaySoAtOnce) {
    using enum HouseNetwork::Mood;
    for (const HouseNetwork::Mood mood : {Offline, Failing}) {
        HouseNetwork::Instance()->mood = mood;
        const int before = gone;
        Ask();
        world.Simulate(0.5f);
        EXPECT_EQ(gone, before + 1) << int(mood);
        EXPECT_EQ(paid, 0);
    }
}

TEST_F(Adverts, ThatNobodyAskedForKeepTheirDistance) {
    PromptNetwork network;
    AdsManager& ads = Object::Create("Adverts").Add<AdsManager>();
    ads.object.SetActive(true);
    ads.Initialize(network, network);
    const struct {
        float wait;
        InterAdCloseReason answer;
        const char* why;
    } steps[] = {{10, InterAdCloseReason::Interval, "the game has just begun"},
                 {16, InterAdCloseReason::ShowSucceeded, "the first"},
                 {20, InterAdCloseReason::Interval, "another one so soon"},
                 {10, InterAdCloseReason::ShowSucceeded, "after a while"}};
    for (const auto& [wait, answer, why] : steps) {
        world.Simulate(wait);
        InterAdCloseReason heard = InterAdCloseReason::None;
        ads.ShowInterAds("test", [&](InterAdCloseReason reason) { heard = reason; });
        world.Simulate(2);
        EXPECT_EQ(heard, answer) << why;
    }
}
