#pragma once
#include <array>

#include "engine/interface/Widgets.h"
#include "game/shop/ShopView.h"

/// What the hero holds, around him: four weapons, and below them the run items in his bag. Whatever comes or goes is
/// seen to do so.
class Belongings : public Component {
public:
    Callback<void(int place)> onWeapon;
    Callback<void(int item)> onItem;
    Callback<void()> onMerge;

    static Belongings& Create(Object& page);

    void Show(const ShopView& view);
    void OnUpdate() override { Fit(); }

private:
    Ref<Object> hands, places, hero, merging;
    std::array<Ref<Image>, Hands::Places> glows;  // behind what can merge
    std::array<Ref<Object>, Hands::Places> slots;
    std::array<ShopView::Weapon, Hands::Places> weapons;  // as they are shown
    Ref<ScrollList> bag;
    std::vector<ShopView::Item> items;
    bool isOpen = false;

    void AddPlaces();
    void Fit();
    void ShowHero();
    void ShowWeapon(int place, const ShopView::Weapon& weapon);
    void ShowMerging(bool canMerge);
    void ShowBag(const std::vector<ShopView::Item>& held);
    void AddItem(int index, bool isMore);
};
