#pragma once
#include "engine/interface/Widgets.h"

/// A shader that plays once over a card, in real time, whenever the card is shown.
class CardReveal : public Component {
public:
    float delay = 0, duration = 0.8f;  // seconds

    void OnEnable() override;
    void OnUpdate() override;

protected:
    /// Over whatever is on the card by now. The shader reads "_T", its progress, and "_Round", the card's corners.
    template <class Kind>
    static Kind& Cover(Object& card, const char* shader) {
        return AddImage(card, shader).object.Add<Kind>();
    }

private:
    float elapsed = 0;

    static Image& AddImage(Object& card, const char* shader);
};

/// The card begins as a blank plate in the colour of its tier, until flames sweep over it.
class UICardReveal : public CardReveal {
public:
    static UICardReveal& Create(Object& card, int tier);

    void SetFlameColorAndCoreColor(const Color& flame, const Color& core);
};

/// Light in the colours of its tier sweeps over it.
class ShopCardReveal : public CardReveal {
public:
    static ShopCardReveal& Create(Object& card, int tier);
};
