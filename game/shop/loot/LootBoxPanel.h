#pragma once
#include <vector>

#include "engine/interface/Widgets.h"

/// What came out of a loot box, for the eye.
struct LootPrize {
    std::string model;
    int tier = 0;
    bool isWeapon = false;
};

/// A loot box over the fight that stands still: closed, then open and full of light, until all that lay in it is shown.
class LootBoxPanel : public Component {
public:
    Ref<Button> tapToOpen_Btn, claimDefault_Btn, claimDouble_Btn;

    /// Complete, but switched off. The tier is 1 to 3.
    static LootBoxPanel& Create(int tier, std::vector<LootPrize> prizes);

    void OnUpdate() override;

    void Open();
    /// The lid springs open, and nobody knows yet what colour it will be.
    void StartRoll();
    void ShowBeam(size_t prize);
    /// Now everything has its colour; the coins float.
    void EndRoll();
    void ShowGold(int amount);
    void ShowPrize(size_t prize);
    void ShowButton(Button& button);
    /// Fades away, and then calls.
    void Close(Callback<void()> then);

private:
    struct Coin {
        Ref<Area> area;
        Vec2 speed;
        float age;
    };

    int tier = 0;
    std::vector<LootPrize> prizes;
    std::vector<Ref<Image>> beams;
    std::vector<Coin> coins;
    Ref<Object> closedBox, openBox;
    Ref<Image> light;
    Ref<Fold> pages;
    Ref<Label> goldReward_Txt;
    bool isRollingColors = false;
    float coinSpeed = 0;  // how fast their time runs
    Callback<void()> onClosed;

    void AddBox(Object& page);
    void AddBeams(Object& page);
    void AddCoins(Object& page);
    void AddButtons(Object& page);
    void Tint(const Color& color);
    void MoveCoins();
};
