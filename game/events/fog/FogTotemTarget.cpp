#include "game/events/fog/FogTotemTarget.h"

#include "engine/core/Random.h"
#include "engine/physics/Collider.h"
#include "engine/time/Time.h"
#include "engine/tween/Tween.h"
#include "engine/visuals/ModelRenderer.h"
#include "game/core/EffectPoolingManager.h"
#include "game/core/Layers.h"
#include "game/enemies/EnemyJobBurstController.h"
#include "game/enemies/looks/FlashHitEffect.h"
#include "game/events/LightPillar.h"
#include "game/events/fog/FogObstacle.h"
#include "game/player/pickups/ItemDropController.h"
#include "game/ui/SoundController.h"

namespace {
const Color Light = Hex("#3cf0c0");

/// The fog around it shines, so that one sees from afar where it comes from.
void LightUpFog(Object& totem) {
    constexpr float Height = 0.8f, Reach = 9;  // metres
    Object& sheet = totem.CreateChild("Light");
    sheet.transform.SetLocalPosition(Up * Height);
    sheet.transform.SetLocalScale({2 * Reach, 1, 2 * Reach});
    Material& light = sheet.Add<ModelRenderer>().material;
    light.shader = "fog_light";
    light.isExtra = true;
    light.Set("_Color", Light);
    sheet.SetActive(true);
}
}  // namespace

FogTotemTarget& FogTotemTarget::Build(int hits) {
    constexpr float Radius = 0.8f, Height = 3, Lowest = 0.35f, Highest = 2.5f, Around = 0.42f, GoldenAngle = 137.5f;
    Object& object = Object::Create("FogTotem_Target");
    object.SetLayer(Layer::Enemy);
    object.Add<ModelRenderer>("fog_totem");
    object.Add<FlashHitEffect>();
    object.Add<LightPillar>(Light);
    LightUpFog(object);
    object.Add<FogObstacle>(3.0f);
    auto& shape = object.Add<CapsuleCollider>(Radius, Height);
    shape.SetKind(Collider::Kind::Target);
    shape.SetCenter({0, Height / 2, 0});
    auto& totem = object.Add<FogTotemTarget>();
    for (int i = 0; i < hits; i++) {
        Object& piece = object.CreateChild("Piece");
        piece.Add<ModelRenderer>("fog_totem_piece");
        const Quat turn = Euler(0, GoldenAngle * float(i), 0);
        const float height = Lerp(Lowest, Highest, float(i) / float(hits));
        piece.transform.SetLocalPosition(turn * Vec3(0, height, Around));
        piece.transform.SetLocalRotation(turn);
        piece.SetActive(true);
        totem.pieces.push_back(&piece);
    }
    return totem;
}

void FogTotemTarget::OnEnable() {
    EnemyControllerBase::OnEnable();
    EnemyJobBurstController::RegisterEnemy(*this);
}

void FogTotemTarget::OnDisable() {
    EnemyJobBurstController::UnregisterEnemy(*this);
}

void FogTotemTarget::TakeDamage(const Blow&) {
    if (!isAlive || Time::Now() < lastHitTime + double(hitCooldown)) return;
    lastHitTime = Time::Now();
    flash->Flash();
    Tween::CompleteAll(object);
    Tween::PunchScale(transform, Vec3(punchScale), punchDuration, {.vibrato = 5, .elasticity = 0.5f});
    BreakOff(*pieces[pieces.size() - ++hits]);
    if (hits == pieces.size()) DestroyTotem();
}

void FogTotemTarget::BreakOff(Object& piece) const {
    constexpr float Away = 2.2f, Jump = 1.4f, Flight = 0.55f, Melts = 0.5f;
    const Vec3 way = Normalize(Flat(piece.transform.Position() - transform.Position()));
    const Vec3 landing = Flat(piece.transform.Position()) + way * Away * Random::Looks().Range(0.7f, 1.3f);
    piece.SetParent(nullptr);
    Tween::Jump(piece.transform, landing, Jump, 1, Flight).SetEase(Ease::Linear);
    Tween::TurnBy(piece.transform, Random::Looks().OnSphere(400), Flight);
    Tween::Scale(piece.transform, 0, Melts).SetDelay(Flight).OnComplete([&piece] { piece.Destroy(); });
}

void FogTotemTarget::DestroyTotem() {
    isAlive = false;
    const Vec3 place = transform.Position();
    ItemDropController::DropItems(MaterialType::Gold, place, coinReward);
    SoundController::PlaySoundEffect(GeneralSFXType::WoodenChestCracked);
    EffectPoolingManager::Show(EffectPool::chestHitExplosion_Effect_Pool, place + Up * 0.2f);
    object.Destroy();
    onDestroyed();
}
