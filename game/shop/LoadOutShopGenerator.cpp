#include "game/shop/LoadOutShopGenerator.h"

#include <algorithm>

#include "engine/core/Random.h"
#include "game/build/ItemManager.h"
#include "game/build/SkillManager.h"
#include "game/core/CustomLogger.h"
#include "game/run/ChapterController.h"
#include "game/save/SaveGameClass.h"
#include "game/shop/LoadOutChanceCalculator.h"
#include "game/shop/LoadOutPriceCalculator.h"
#include "game/shop/Purchase.h"
#include "game/weapons/GameDataContainer.h"
#include "game/weapons/Hands.h"

namespace {
using Pool = std::vector<const ItemEntry*>;

SaveGameClass& Save() {
    return Saved();
}

void Pick(ShopOffer& offer, const Pool& pool) {
    if (!pool.empty()) offer.Chosen = *pool[size_t(Random::Game().Index(int(pool.size())))];
}

/// The skill that a weapon needs to evolve, if the player has unlocked it. Without it nobody offers to merge it either.
const Skill* EvolutionSkill(ProjectileType weapon) {
    const auto* data = GameDataContainer::Instance();
    auto* skills = SkillManager::Instance();
    const WeaponInfoContainer* info = data ? data->GetWeaponData(weapon) : nullptr;
    if (!info || !skills) return nullptr;
    const SkillData* known = Save().FindSkill(info->requiredEvoSkill);
    return known && known->unlocked ? skills->GetSkill(info->requiredEvoSkill) : nullptr;
}

bool IsAvailable(ProjectileType weapon) {
    const bool* available = Save().availableGamePlayGuns.Find(weapon);
    return weapon != ProjectileType::None && available && *available;
}

bool IsHeld(ProjectileType weapon) {
    const Hands hands(Save());
    for (int place = 0; place < Hands::Places; place++) {
        if (hands[place].type == weapon) return true;
    }
    return false;
}

/// From the highest tier down, so that rounding can only make a card cheaper.
int SampleCardTier(const std::array<float, 4>& chances) {
    float left = Random::Game().Value();
    for (int tier = 3; tier > 0; tier--) {
        left -= chances[size_t(tier)];
        if (left < 0) return tier;
    }
    return 0;
}
}  // namespace

// --- The whole row of cards ---

std::vector<ShopOffer> LoadOutShopGenerator::GenerateOffers(int wave) {
    Random& chance = Random::Game();
    const WaveRollRule rule = GetActiveRule(wave);
    std::vector<int> slots;
    for (int slot = 0; slot < config.TotalSlots; slot++) {
        if (slot != config.PremiumSlotIndex) slots.push_back(slot);
    }
    for (int i = int(slots.size()) - 1; i > 0; i--) std::swap(slots[size_t(i)], slots[size_t(chance.Index(i + 1))]);

    std::vector<ShopOffer> offers(size_t(config.TotalSlots));
    const auto roll = [&](int slot, bool isWeapon) {
        ShopOffer& offer = offers[size_t(slot)];
        offer.SlotIndex = slot;
        offer.IsPremium = slot == config.PremiumSlotIndex;
        offer.IsWeapon = isWeapon;
        offer.SelectedTier =
            SampleCardTier(LoadOutChanceCalculator::GetTierProbabilities(config, offer.IsPremium, wave));
        isWeapon ? ChooseWeapon(offer, rule) : ChooseItem(offer);
        SetPrices(offer, wave);
    };
    constexpr float PremiumWeaponChance = 0.7f;
    roll(config.PremiumSlotIndex, chance.Chance(PremiumWeaponChance));
    int weapons = 0;
    for (const int slot : slots) {
        const bool isWeapon = weapons < rule.guaranteedWeapons || chance.Chance(rule.weaponChance);
        weapons += isWeapon;
        roll(slot, isWeapon);
    }
    AddEvolutionCard(offers, slots, wave);
    return offers;
}

WaveRollRule LoadOutShopGenerator::GetActiveRule(int wave) const {
    const auto* run = ChapterController::Instance();
    return config.GetActiveRule(wave, run && Save().currentChapter_NoLoop < int(run->chapterConfigs.size()));
}

void LoadOutShopGenerator::ChooseWeapon(ShopOffer& offer, const WaveRollRule& rule) {
    if (ChooseMatch(offer, rule)) return;
    Pool pool = database.GetWeapons();
    std::erase_if(pool, [&](const ItemEntry* entry) {
        const ProjectileType weapon = WeaponOf(*entry);
        return !IsAvailable(weapon) || (rule.noWeaponDuplicates && !offer.IsPremium && IsHeld(weapon));
    });
    Pick(offer, pool);
}

/// A second copy of what the hero holds, which will merge with it.
bool LoadOutShopGenerator::ChooseMatch(ShopOffer& offer, const WaveRollRule& rule) {
    constexpr int LastWaveWithout = 2;
    constexpr float PremiumBonus = 0.25f;
    const Hands hands(Save());
    std::vector<HeldWeapon> candidates;
    for (int place = 0; place < Hands::Places; place++) {
        const HeldWeapon held = hands[place];
        if (hands.CanMergeWith(held) && EvolutionSkill(held.type)) candidates.push_back(held);
    }
    if (rule.wave <= LastWaveWithout || candidates.empty()) return false;
    if (!Random::Game().Chance(rule.matchChance + (offer.IsPremium ? PremiumBonus : 0))) return false;
    const HeldWeapon match = candidates[size_t(Random::Game().Index(int(candidates.size())))];
    const ItemEntry* entry = database.FindWeapon(match.type);
    offer.SelectedTier = match.tier;
    if (entry) offer.Chosen = *entry;
    return entry;
}

/// When the hero has all of a tier that he can carry, he is offered another tier's, as long as there is one.
void LoadOutShopGenerator::ChooseItem(ShopOffer& offer, bool onlyUnlocked) {
    const Pool all = database.GetItems();
    Pool carried = all;
    std::erase_if(carried, [](const ItemEntry* item) { return !Purchase::CanCarryMore(*item); });
    Pool pool = carried;
    std::erase_if(pool, [&](const ItemEntry* item) {
        return item->Tier != offer.SelectedTier ||
               (onlyUnlocked && !ItemManager::Instance()->IsItemUnlocked(item->DisplayName));
    });
    Pick(offer, !pool.empty() ? pool : !carried.empty() ? carried : all);
    if (offer.Chosen) offer.SelectedTier = offer.Chosen->Tier;
}

/// For the first weapon that can evolve. The card always lies in the second place.
void LoadOutShopGenerator::AddEvolutionCard(std::vector<ShopOffer>& offers, std::span<const int> slots,
                                            int wave) const {
    constexpr int Second = 1, WaveOfSecondSlot = 11;
    if ((wave < config.MinEvoWave && !ChapterController::IsTraining()) || slots.empty()) return;
    const Hands hands(Save());
    for (const WeaponSlotSide side : {WeaponSlotSide::LeftSide, WeaponSlotSide::RightSide}) {
        for (int slot = 0; slot < 2; slot++) {
            const HeldWeapon held = hands[Hands::PlaceOf(side, slot)];
            if (held.tier != Hands::HighestTier || held.isEvolved) continue;
            const Skill* skill = EvolutionSkill(held.type);
            if (!skill || skill->AppliedTimes() < 1) continue;
            ShopOffer& replaced = offers[size_t(slots[wave == WaveOfSecondSlot && slots.size() > 1 ? 1 : 0])];
            replaced = {.IsEvolutionOffer = true,
                        .WeaponToEvolve = held.type,
                        .EvoIsLeftHand = side == WeaponSlotSide::LeftSide,
                        .EvoSlotIndex = slot,
                        .SelectedTier = Hands::HighestTier};
            std::swap(replaced, offers[Second]);
            for (int i = 0; i < int(offers.size()); i++) offers[size_t(i)].SlotIndex = i;
            return;
        }
    }
}

// --- Prices ---

int LoadOutShopGenerator::GetPriceForWave(int wave, const ItemEntry& entry, int tier, bool isDiamond,
                                          bool isPremium) const {
    const CurrencyType currency = isDiamond ? CurrencyType::Diamond : CurrencyType::Material;
    const auto price = config.PreferTablePriceIfAvailable ? LoadOutPriceCalculator::GetPriceForWave
                                                          : LoadOutPriceCalculator::GetBarePrice;
    return price(entry, wave, tier, currency, config.PriceMultiplier(isPremium));
}

void LoadOutShopGenerator::SetPrices(ShopOffer& offer, int wave) const {
    if (!offer.Chosen) return;
    offer.FinalPriceMaterial = GetPriceForWave(wave, *offer.Chosen, offer.SelectedTier, false, offer.IsPremium);
    offer.FinalPriceDiamond = GetPriceForWave(wave, *offer.Chosen, offer.SelectedTier, true, offer.IsPremium);
}

// --- Gifts ---

int LoadOutShopGenerator::SampleTier(int wave) const {
    const auto chances = LoadOutChanceCalculator::ComputeTierProbabilities(config.NormalTiers, wave, Luck);
    float left = Random::Game().Value();
    for (size_t tier = 0; tier < chances.size(); tier++) {
        left -= chances[tier];
        if (left < 0) return int(tier);
    }
    return 0;
}

ShopOffer LoadOutShopGenerator::GenerateSingleWeaponOffer(int wave) {
    ShopOffer offer{.IsWeapon = true, .SelectedTier = SampleTier(wave)};
    Pool pool = database.GetWeapons();
    std::erase_if(pool, [](const ItemEntry* entry) { return !IsAvailable(WeaponOf(*entry)); });
    if (pool.empty()) {
        CustomLogger::LogWarning("[GenerateSingleWeaponOffer] Weapon pool rỗng hoặc toàn None!");
    }
    Pick(offer, pool);
    return offer;
}

ShopOffer LoadOutShopGenerator::GenerateSingleItemOffer(int wave) {
    const int tier = SampleTier(wave);
    ShopOffer offer{.SelectedTier = tier};
    ChooseItem(offer, true);
    if (offer.SelectedTier != tier) {
        CustomLogger::LogWarning(Text("[GenerateSingleItemOffer] Không tìm thấy Item cho Tier ", tier,
                                      " — fallback random toàn bộ items (", database.GetItems().size(), ")"));
    }
    SetPrices(offer, wave);
    return offer;
}
