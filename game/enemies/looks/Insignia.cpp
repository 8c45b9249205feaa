#include "game/enemies/looks/Insignia.h"

#include "engine/visuals/ModelRenderer.h"
#include "engine/visuals/PositionFollower.h"
#include "game/enemies/looks/SkinMeshChange.h"
#include "game/ui/display/BillboardToCamera.h"

namespace {
constexpr const char *Skull = "Skull", *Thorns = "Thorns";
}

void Insignia::AddSkull(Object& enemy, float height) {
    Object& skull = enemy.CreateChild(Skull);
    skull.SetActive(false);
    skull.transform.SetLocalScale(0);
    skull.Add<ModelRenderer>("skull").castsShadow = false;
    auto& follower = skull.Add<PositionFollower>();
    follower.target = enemy;
    follower.offset = Up * height;
    skull.Add<BillboardToCamera>().invertForward = false;  // from above it would be a white ball
    skull.SetActive(true);
}

void Insignia::AddThorns(Object& enemy) {
    Object& thorns = enemy.CreateChild(Thorns);
    auto& change = thorns.Add<SkinMeshChange>();
    change.a = thorns.Add<ModelRenderer>("thorns");
    change.b = enemy.Get<ModelRenderer>();
}

void Insignia::Remove(const Object& enemy) {
    for (const char* part : {Skull, Thorns}) {
        if (Object* worn = enemy.FindChild(part)) worn->Destroy();
    }
}
