#include "game/events/fights/RiftRoots.h"

#include "engine/core/Random.h"
#include "engine/tween/Tween.h"
#include "engine/visuals/ModelRenderer.h"
#include "engine/visuals/RootVariationAssign.h"

void RiftRoots::AddTo(Object& trigger, float height) {
    constexpr int Count = 9;
    constexpr float Shortest = 0.7f, Longest = 1.15f, GrowsFor = 2.5f, Aside = 12;  // metres, seconds, degrees
    Random& chance = Random::Looks();
    for (int i = 0; i < Count; i++) {
        Object& root = trigger.CreateChild("Root");
        root.transform.SetLocalPosition(-Up * height);
        root.transform.SetLocalAngles({0, 360.0f * float(i) / Count + chance.Range(-Aside, Aside), 0});
        root.transform.SetLocalScale(0);
        auto& renderer = root.Add<ModelRenderer>("root");
        renderer.isOutside = true;
        Material& light = renderer.overlays.emplace_back();
        light.shader = "root";
        light.isExtra = true;
        root.Add<RootVariationAssign>();
        Tween::Scale(root.transform, chance.Range(Shortest, Longest), GrowsFor)
            .SetDelay(chance.Range(0, 1))
            .SetEase(Ease::OutCubic);
    }
}
