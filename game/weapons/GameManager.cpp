#include "game/weapons/GameManager.h"

#include <algorithm>
#include <array>

#include "engine/visuals/ModelRenderer.h"
#include "game/core/EventManager.h"
#include "game/player/PlayerIKShootingHandler.h"
#include "game/save/SaveAndLoad.h"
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
/// One hand's part of the loadout in the save.
struct HandInSave {
    WeaponSlotSide side;
    SlotList<ProjectileType>& guns;
    std::vector<int>& tiers;
    std::vector<bool>& evolved;

    /// The left one first, as places are filled.
    static std::array<HandInSave, 2> Both(SaveGameClass& save) {
        return {HandInSave{WeaponSlotSide::LeftSide, save.leftHand_EquippedGuns, save.leftHand_Tiers,
                           save.leftHand_Evolved},
                HandInSave{WeaponSlotSide::RightSide, save.rightHand_EquippedGuns, save.rightHand_Tiers,
                           save.rightHand_Evolved}};
    }
    void Repair() const {
        if (guns.size() != 2) guns.assign(2, ProjectileType::None);
        if (tiers.size() != 2) tiers.assign(2, 0);
        if (evolved.size() != 2) evolved.assign(2, false);
    }
    void Put(size_t slot, ProjectileType gun, int tier, bool isEvolved) const {
        guns[slot] = gun;
        tiers[slot] = tier;
        evolved[slot] = isEvolved;
    }
};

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
bool SetUpHand(ShootingHand& hand, const HandInSave& saved) {
    constexpr float Beside = 0.3f;
    if (!hand.holder) return false;
    const bool holdsTwo = saved.guns[0] != ProjectileType::None && saved.guns[1] != ProjectileType::None;
    const float outwards = hand.side == WeaponSlotSide::LeftSide ? -Beside : Beside;
    bool hasWeapon = false;
    hand.holder->object.ForEachInChildren<Weapon>([&](Weapon& weapon) {
        const size_t slot = size_t(weapon.slotIndex);
        const bool isHeld = saved.guns[slot] == weapon.type;
        weapon.object.SetActive(false);
        if (!isHeld) return;
        weapon.current_WeaponTier = Clamp(saved.tiers[slot], 0, 3);
        weapon.isEvolved = saved.evolved[slot] && weapon.current_WeaponTier == 3;
        weapon.Seat({slot == 1 && holdsTwo ? outwards : 0, 0, 0});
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

void GameManager::AddGun(ProjectileType weaponType, int tier, bool isEvo) {
    auto* save = SaveAndLoad::Instance();
    if (!save || weaponType == ProjectileType::None) return;
    isFullOfGun = true;
    const auto hands = HandInSave::Both(save->gunSaveClass);
    for (const HandInSave& hand : hands) hand.Repair();
    for (size_t slot = 0; slot < 2 && isFullOfGun; slot++) {
        for (const HandInSave& hand : hands) {
            if (hand.guns[slot] != ProjectileType::None) continue;
            hand.Put(slot, weaponType, std::max(tier, 0), isEvo);
            isFullOfGun = false;
            break;
        }
    }
    save->Save();
    SetUpActiveGuns();
    EventManager::TriggerEvent(EventName::OnWeaponAndStatsUpgraded);
}

void GameManager::RemoveGun(bool isLeftHand, int slotIndex) {
    auto* save = SaveAndLoad::Instance();
    if (!save || slotIndex < 0 || slotIndex > 1) return;
    const HandInSave hand = HandInSave::Both(save->gunSaveClass)[isLeftHand ? 0 : 1];
    hand.Repair();
    hand.guns[size_t(slotIndex)] = ProjectileType::None;
    hand.tiers[size_t(slotIndex)] = 0;
}

void GameManager::SetUpActiveGuns() {
    auto* save = SaveAndLoad::Instance();
    auto* aim = PlayerIKShootingHandler::Instance();
    if (!save || !aim) return;
    const auto hands = HandInSave::Both(save->gunSaveClass);
    for (const HandInSave& hand : hands) {
        hand.Repair();
        ShootingHand& shooting = aim->Hand(hand.side);
        shooting.hasWeapon = SetUpHand(shooting, hand);
    }
    aim->RecalculateHighestWeaponRanges();
}
