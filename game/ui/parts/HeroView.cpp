#include "game/ui/parts/HeroView.h"

#include "engine/animation/Animator.h"
#include "engine/visuals/ModelRenderer.h"

ModelView& ShowHero(Object& parent, const Place& place, const std::string& left, const std::string& right,
                    float spread) {
    ModelView& view = Widgets::Box(parent, "Hero", place).object.Add<ModelView>();
    view.from = {0, 1, 6};
    view.towards = {0, 1.35f, 0};
    view.fieldOfView = 26;
    Object& hero = Object::Create("Hero");
    hero.Add<ModelRenderer>("hero");
    Animator& animator = hero.Add<Animator>("hero");
    animator.inRealTime = true;
    hero.SetActive(true);
    const auto hold = [&](const std::string& weapon, const char* hand) {
        if (weapon.empty()) return;
        Object& held = Object::Create(weapon);
        held.Add<ModelRenderer>(weapon);
        held.SetActive(true);
        animator.Attach(held, hand);
    };
    hold(left, "handL");
    hold(right, "handR");
    view.Show(hero);
    const Vec3 middle = hero.transform.Position();
    animator.armL = {middle + Vec3(-spread, 2.3f, 1), 1};
    animator.armR = {middle + Vec3(spread, 2.3f, 1), 1};
    return view;
}
