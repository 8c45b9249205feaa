#include "game/save/Purse.h"

#include <gtest/gtest.h>

#include <functional>

#include "game/core/EventManager.h"
#include "tests/TestFolder.h"
#include "tests/save/Launch.h"

namespace {
struct Listener : Component {
    int told = 0;

    void Hear() { told++; }
};
}  // namespace

TEST(Purse, PaysWhatItHasAndCountsWhatWasSpent) {
    constexpr int Most = 2'147'483'647;
    TestFolder folder;
    Launch launch;
    SaveGameClass& save = launch.save;
    auto& listener = launch.component.object.Add<Listener>();
    EventManager::RegisterEvent(EventName::onCurrencyOrEXPChange, {&listener, &Listener::Hear});
    const auto pay = [](Payment with, int amount) { return [=] { return Purse::Pay({with, amount}); }; };
    const auto earn = [](CurrencyType kind, double amount) { return [=] { return Purse::Earn(kind, amount), true; }; };
    const struct {
        const char* what;
        std::function<bool()> act;
        bool works;
        int coins, gems;
        float materials;
        int coinsSpent, gemsSpent;
    } cases[] = {
        {"coins", pay(Payment::Coins, 30), true, 70, 10, 4.5f, 30, 0},
        {"gems", pay(Payment::Gems, 10), true, 100, 0, 4.5f, 0, 10},
        {"materials are never counted", pay(Payment::Materials, 4), true, 100, 10, 0.5f, 0, 0},
        {"too little takes nothing", pay(Payment::Materials, 5), false, 100, 10, 4.5f, 0, 0},
        {"too few gems", pay(Payment::Gems, 11), false, 100, 10, 4.5f, 0, 0},
        {"an exchange isn't spending", [] { return Purse::Exchange(10, 50); }, true, 150, 0, 4.5f, 0, 0},
        {"nobody has more than the most", earn(CurrencyType::Gold, Most), true, Most, 10, 4.5f, 0, 0},
        {"parts of an orb", earn(CurrencyType::Material, 0.25), true, 100, 10, 4.75f, 0, 0},
    };
    for (const auto& [what, act, works, coins, gems, materials, coinsSpent, gemsSpent] : cases) {
        save.currentGold = 100;
        save.currentDiamond = 10;
        save.currentMaterial = 4.5f;
        save.progression_CoinSpent = save.progression_GemSpent = listener.told = 0;
        EXPECT_EQ(act(), works) << what;
        EXPECT_EQ(save.currentGold, coins) << what;
        EXPECT_EQ(save.currentDiamond, gems) << what;
        EXPECT_EQ(save.currentMaterial, materials) << what;
        EXPECT_EQ(save.progression_CoinSpent, coinsSpent) << what;
        EXPECT_EQ(save.progression_GemSpent, gemsSpent) << what;
        EXPECT_EQ(listener.told, works ? 1 : 0) << what;
    }
}
