#include "game/weapons/GameManager.h"

#include "engine/visuals/ModelRenderer.h"
#include "game/core/EventManager.h"
#include "game/player/PlayerIKShootingHandler.h"
#include "game/save/SaveAndLoad.h"
#include "game/weapons/Hands.h"
#include "game/weapons/WeaponHolderHandler.h"
#include "game/weapons/blades/Fist.h"
#include "game/weapons/blades/Spear.h"
#include "game/weapons/blades/Sword.h"
#include "game/weapons/guns/Blaster.h"
#include "game/weapons/guns/ChainLightning.h"
#include "game/weapons/guns/CrossBow.h"
#include "game/weapons/guns/InfernoCannon.h"
#include "game/weapons/guns/Pistol.h"
#include "game/weapons/guns/RocketLauncher.h"
#include "game/weapons/guns/SMG.h"
#include "game/weapons/guns/ShotGun.h"
#include "game/weapons/guns/ShotgunShield.h"
#include "game/weapons/guns/Shuriken.h"
#include "game/weapons/guns/WeaponLook.h"
#include "game/weapons/orbits/Axe.h"
#include "game/weapons/orbits/Guardian.h"

namespace {
/// Each kind has a class of its own.
Weapon* AddWeapon(Object& object, ProjectileType type) {
    switch (type) {
        case ProjectileType::Pistol:
            return &object.Add<Pistol>();
        case ProjectileType::SMG:
            return &object.Add<SMG>();
        case ProjectileType::ShotGun:
            object.Add<ShotgunShieldManager>().SetEnabled(false);
            return &object.Add<ShotGun>();
        case ProjectileType::Blaster:
            return &object.Add<Blaster>();
        case ProjectileType::Rocket:
            return &object.Add<RocketLauncher>();
        case ProjectileType::Bow:
            return &object.Add<CrossBow>();
        case ProjectileType::Shuriken:
            return &object.Add<Shuriken>();
        case ProjectileType::Lightning:
            return &object.Add<ChainLightning>();
        case ProjectileType::InfernoCannon:
            return &object.Add<InfernoCannon>();
        case ProjectileType::Fist:
            return &object.Add<Fist>();
        case ProjectileType::Spear:
            return &object.Add<Spear>();
        case ProjectileType::Sword:
            return &object.Add<Sword>();
        case ProjectileType::Axe:
            return &object.Add<Axe>();
        case ProjectileType::Guardian:
            return &object.Add<Guardian>();
        default:
            return nullptr;
    }
}

/// Switches on what the save says, and nothing else. Two guns in one hand lie side by side.
bool SetUpHand(ShootingHand& hand, const Hands& saved) {
    constexpr float Beside = 0.3f;
    if (!hand.holder) return false;
    const auto held = [&](int slot) { return saved[Hands::PlaceOf(hand.side, slot)]; };
    const bool holdsTwo = held(0).type != ProjectileType::None && held(1).type != ProjectileType::None;
    const float outwards = hand.side == WeaponSlotSide::LeftSide ? -Beside : Beside;
    bool hasWeapon = false;
    hand.holder->object.ForEachInChildren<Weapon>([&](Weapon& weapon) {
        const HeldWeapon wanted = held(weapon.slotIndex);
        weapon.object.SetActive(false);
        if (wanted.type != weapon.type) return;
        weapon.current_WeaponTier = wanted.tier;
        weapon.isEvolved = wanted.isEvolved;
        weapon.Seat({weapon.slotIndex == 1 && holdsTwo ? outwards : 0, 0, 0});
        weapon.object.SetActive(true);
        hasWeapon = true;
    });
    return hasWeapon;
}
}  // namespace

void GameManager::OnCreate() {
    Singleton::OnCreate();
    EventManager::RegisterEvent(EventName::OnWaveStart, {this, &GameManager::SetUpActiveGuns});
}

void GameManager::BuildWeapons(Object& hero) {
    constexpr int Slots = 2;
    constexpr float ShoulderWidth = 0.25f, ShoulderHeight = 1.1f;
    for (const WeaponSlotSide side : MembersOf<WeaponSlotSide>) {
        Object& hand = hero.CreateChild(std::string(NameOf(side)));
        auto& holder = hand.Add<WeaponHolderHandler>();
        holder.side = side;
        holder.shoulder = {side == WeaponSlotSide::LeftSide ? -ShoulderWidth : ShoulderWidth, ShoulderHeight, 0};
        for (int slot = 0; slot < Slots; slot++) {
            for (const ProjectileType type : MembersOf<ProjectileType>) {
                if (type == ProjectileType::None) continue;
                Object& object = hand.CreateChild(std::string(NameOf(type)));
                Weapon* weapon = AddWeapon(object, type);
                if (!weapon) continue;
                weapon->type = type;
                weapon->weaponSide = side;
                weapon->slotIndex = slot;
                object.Add<ModelRenderer>();
                object.Add<WeaponLook>(type);
            }
        }
    }
}

void GameManager::RemoveGun(bool isLeftHand, int slotIndex) {
    if (slotIndex < 0 || slotIndex > 1) return;
    const WeaponSlotSide side = isLeftHand ? WeaponSlotSide::LeftSide : WeaponSlotSide::RightSide;
    Hands(Saved()).Empty(Hands::PlaceOf(side, slotIndex));
}

void GameManager::SetUpActiveGuns() {
    auto* aim = PlayerIKShootingHandler::Instance();
    if (!aim || !SaveAndLoad::Instance()) return;
    const Hands hands(Saved());
    for (const WeaponSlotSide side : MembersOf<WeaponSlotSide>) {
        ShootingHand& shooting = aim->Hand(side);
        shooting.hasWeapon = SetUpHand(shooting, hands);
    }
    aim->RecalculateHighestWeaponRanges();
}
