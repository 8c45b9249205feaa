#include "game/player/pickups/WoodenChestBehavior.h"

#include "engine/core/Random.h"
#include "engine/files/Read.h"
#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"
#include "engine/visuals/ModelRenderer.h"
#include "engine/visuals/ParticleSystem.h"
#include "game/core/EffectPoolingManager.h"
#include "game/core/FloatingTextPoolingManager.h"
#include "game/core/Helper.h"
#include "game/core/ModelNames.h"
#include "game/enemies/EnemyJobBurstController.h"
#include "game/events/ChestSpawnController.h"
#include "game/player/pickups/ItemDropController.h"
#include "game/ui/SoundController.h"
#include "game/weapons/bullets/BulletPoolingManager.h"

namespace {
/// The first whose share, added to those before it, reaches the draw.
template <class Entry, size_t Count>
const Entry* Drawn(const Entry (&entries)[Count], float draw) {
    float sum = 0;
    for (const Entry& entry : entries) {
        if (draw <= (sum += entry.rate)) return &entry;
    }
    return nullptr;
}
}  // namespace

const WoodenChestConfig& WoodenChestConfig::Shipped() {
    static const auto config = Read<WoodenChestConfig>("chest.json");
    return config;
}

Object& WoodenChestBehavior::Build() {
    constexpr float Width = 1.1f, Height = 1.4f;  // as tall as level shots fly
    Object& chest = Object::Create("WoodenChest");
    chest.SetLayer(Layer::Enemy);
    chest.Add<ModelRenderer>(ModelNames::One("item", ElementalProjectile::WoodenChest));
    chest.Add<Body>().SetKinematic(true);  // it hears whom its child touches
    auto& shape = chest.Add<BoxCollider>(Vec3(Width, Height, Width));
    shape.SetKind(Collider::Kind::Target);
    shape.SetCenter({0, Height / 2, 0});
    chest.Add<WoodenChestBehavior>();
    Object& touch = chest.CreateChild("Touch");  // an object has one layer, and the hero touches items on this one
    touch.SetLayer(Layer::PlayerItem);
    touch.Add<SphereCollider>(0.9f).SetKind(Collider::Kind::Trigger);
    touch.SetActive(true);
    Object& dust = chest.CreateChild("Dust");
    dust.SetActive(false);
    dust.Add<ParticleSystem>("hero_land").size = 0.7f;
    return chest;
}

void WoodenChestBehavior::OnEnable() {
    EnemyControllerBase::OnEnable();
    transform.SetRotation(NoTurn);
    hasTriggered = isTargetable = false;
}

void WoodenChestBehavior::OnDisable() {
    EnemyJobBurstController::UnregisterEnemy(*this);
    isTargetable = false;
    for (Feedback* feedback : {&Idle_FB, &AppearDrop_FB}) feedback->Restore();
}

void WoodenChestBehavior::EnableTargeting() {
    if (!object.IsActive() || hasTriggered || isTargetable) return;
    isTargetable = true;
    EnemyJobBurstController::RegisterEnemy(*this);
    AppearDrop_FB.Play();
    Idle_FB.Play();
}

void WoodenChestBehavior::OnTriggerEnter(Collider& other) {
    if (other.object.tag == Tag::Player) TryBreakChest();
}

void WoodenChestBehavior::TryBreakChest() {
    if (!isTargetable || hasTriggered || !Helper::IsPositionOnScreen(transform.Position())) return;
    hasTriggered = true;
    SoundController::PlaySoundEffect(GeneralSFXType::WoodenChestCracked);
    EffectPoolingManager::Show(EffectPool::chestHitExplosion_Effect_Pool, transform.Position() + Up * 0.1f);
    RevealReward();
    ChestSpawnController::NotifyItemRemoved(object);
    object.SetActive(false);
}

void WoodenChestBehavior::RevealReward() const {
    const bool isSupport = Random::Game().Chance(chestConfig->supportItem_DropRate);
    const float draw = Random::Game().Value();
    if (isSupport) {
        SpawnSupportItem(draw);
    } else {
        SpawnMaterials(draw);
    }
}

void WoodenChestBehavior::SpawnSupportItem(float draw) const {
    constexpr Vec3 ThrowForce{0, 2400, 0};
    constexpr float Tumble = 400;
    using enum ElementalProjectile;
    struct Entry {
        ElementalProjectile item;
        float rate;
    };
    const Entry items[] = {{SuperBomb, chestConfig->bomb_DropRate},
                           {MagnetItem, chestConfig->magnet_DropRate},
                           {InfernoSuperWeapon, chestConfig->infernoSuperWeapon_DropRate},
                           {TimeStopItem, chestConfig->timeStop_DropRate},
                           {HealItem, chestConfig->heal_DropRate},
                           {InvincibilityStarItem, chestConfig->invincibilityStar_DropRate}};
    const Entry* drawn = Drawn(items, draw);
    const ElementalProjectile item = drawn ? drawn->item : InfernoSuperWeapon;
    Object* pickup = BulletPoolingManager::SpawnElementalProjectile(item, transform.Position());
    if (!pickup) return;
    pickup->SetActive(true);
    auto* body = pickup->Get<Body>();
    if (item != SuperBomb || !body) return;
    body->velocity = Zero;
    body->AddForce(ThrowForce, ForceKind::Force);
    const auto turn = [] { return Random::Game().Range(-Tumble, Tumble); };
    body->AddTorque({turn(), turn(), turn()}, ForceKind::Force);
}

void WoodenChestBehavior::SpawnMaterials(float draw) const {
    struct Entry {
        MaterialType type;
        float rate;
        int quantity;
        const char* sign;
    };
    const Entry heaps[] = {{MaterialType::EXP, chestConfig->expMaterial_DropRate, chestConfig->expMaterial_DropQuantity,
                            "   <size=130%><voffset=0.28em><sprite=1>"},
                           {MaterialType::Diamond, chestConfig->diamond_DropRate, chestConfig->diamond_DropQuantity,
                            "   <size=160%><voffset=0.28em><sprite=2>"},
                           {MaterialType::Gold, chestConfig->gold_DropRate, chestConfig->gold_DropQuantity,
                            "   <size=130%><voffset=0.28em><sprite=0>"}};
    const Entry* heap = Drawn(heaps, draw);
    if (!heap) return;
    ItemDropController::DropItems(heap->type, transform.Position(), heap->quantity);
    FloatingTextPoolingManager::SpawnSpecialStatusEvent(transform.Position() + Helper::spawnPosOffSet,
                                                        Text("+", heap->quantity, heap->sign));
}
