#pragma once
#include "engine/interface/Widgets.h"

/// Something is offered to the hero, who is seen on the first page. The second one says what, with three ways out: take
/// it, take it for an advert, or leave it.
class HeroOffer : public Component {
public:
    Ref<Object> page;
    Ref<Button> accept_Btn, watchAds_Btn, noThanks_Btn;
    // If it costs gems
    Ref<Label> gemQuantity_Txt;
    Ref<Button> openShop_Btn;

    /// With a place in the middle that keys and a gamepad begin at.
    void Open(Button& first);
    /// Shrinks away.
    void Close();
    void SetUsable(bool usable);

    void OnUpdate() override;
    void OnDisable() override;

protected:
    struct Words {
        std::string name, headline;
        std::string accept;  // what is written on the button
        Shades colors = Widgets::Golden;
        bool isLastChance = false;  // leaving it wants more than a tap
    };
    /// Complete but for what is offered, and switched off.
    template <class Offer>
    static Offer& Build(const Words& words) {
        Fold& menu = Widgets::Menu(words.name, Order);
        auto& offer = menu.GetCanvas().object.template Add<Offer>();
        offer.Furnish(menu, words);
        return offer;
    }
    /// What he has, and a way to more.
    void AddGems();

private:
    static constexpr int Order = 10;  // above the fight

    void Furnish(Fold& menu, const Words& words);
};
