#include "game/core/save/SaveText.h"

#include <algorithm>
#include <cfloat>
#include <cmath>
#include <nlohmann/json.hpp>

#include "engine/core/Text.h"

namespace {
using Value = nlohmann::json;

// Far below what a whole number can hold, so that whoever counts on from it has room.
constexpr double LargestCount = 2'000'000'000;

template <class Record, class Wanted>
concept A = std::same_as<std::remove_const_t<Record>, Wanted>;

// The fields of each record by their names in the file, in the order of the file.

void Fields(auto& visit, A<GunUserData> auto& gun) {
    visit("weaponType", gun.weaponType);
    visit("unlocked", gun.unlocked);
    visit("hasShowed", gun.hasShowed);
    visit("hasShowed_WeaponSelectionPanel", gun.hasShowed_WeaponSelectionPanel);
}

void Fields(auto& visit, A<SkillData> auto& skill) {
    visit("skillType", skill.skillType);
    visit("unlocked", skill.unlocked);
    visit("hasShowed", skill.hasShowed);
}

void Fields(auto& visit, A<FeatureData> auto& feature) {
    visit("featureType", feature.featureType);
    visit("unlocked", feature.unlocked);
    visit("hasShowed", feature.hasShowed);
}

void Fields(auto& visit, A<ItemSaveData> auto& item) {
    visit("itemName", item.itemName);
    visit("unlocked", item.unlocked);
    visit("hasShown", item.hasShown);
    visit("hasShowed_Shop", item.hasShowed_Shop);
}

void Fields(auto& visit, A<ItemShowData> auto& item) {
    visit("itemName", item.itemName);
    visit("hasShowed", item.hasShowed);
}

void Fields(auto& visit, A<ChapterTrackingData> auto& chapter) {
    visit("chapter_id", chapter.chapter_id);
    visit("cycle", chapter.cycle);
}

void Fields(auto& visit, A<Achievement> auto& achievement) {
    visit("id", achievement.id);
    visit("type", achievement.type);
    visit("targetValue", achievement.targetValue);
    visit("currentValue", achievement.currentValue);
    visit("unlocked", achievement.unlocked);
    visit("hasShown", achievement.hasShown);
    visit("unlockGuns", achievement.unlockGuns);
    visit("unlockSkills", achievement.unlockSkills);
    visit("unlockFeatures", achievement.unlockFeatures);
}

void Fields(auto& visit, A<DevinePowerData> auto& power) {
    visit("type", power.type);
    visit("level", power.level);
    visit("currentPoint", power.currentPoint);
    visit("freePoints", power.freePoints);
    visit("activeDurationLeft", power.activeDurationLeft);
    visit("baseStatsValue", power.baseStatsValue);
    visit("incrementStatsValue", power.incrementStatsValue);
}

void Fields(auto& visit, A<ItemKind> auto& item) {
    visit("tier", item.tier);
    visit("kind", item.member);
}

void Fields(auto& visit, A<ItemInventoryData> auto& held) {
    visit("item", held.item);
    visit("tier", held.tier);
    visit("quantity", held.quantity);
}

void Fields(auto& visit, A<ItemEntry> auto& entry) {
    visit("Id", entry.Id);
    visit("DisplayName", entry.DisplayName);
    visit("IsWeapon", entry.IsWeapon);
    visit("Tier", entry.Tier);
    visit("BasePriceMaterialByTier", entry.BasePriceMaterialByTier);
    visit("BasePriceDiamondByTier", entry.BasePriceDiamondByTier);
    visit("PricesByWaveMaterial", entry.PricesByWaveMaterial);
    visit("PricesByWaveDiamond", entry.PricesByWaveDiamond);
}

void Fields(auto& visit, A<ShopOffer> auto& offer) {
    visit("SlotIndex", offer.SlotIndex);
    visit("IsPremium", offer.IsPremium);
    visit("IsWeapon", offer.IsWeapon);
    visit("IsEvolutionOffer", offer.IsEvolutionOffer);
    visit("WeaponToEvolve", offer.WeaponToEvolve);
    visit("EvoIsLeftHand", offer.EvoIsLeftHand);
    visit("EvoSlotIndex", offer.EvoSlotIndex);
    visit("SelectedTier", offer.SelectedTier);
    visit("Chosen", offer.Chosen);
    visit("FinalPriceMaterial", offer.FinalPriceMaterial);
    visit("FinalPriceDiamond", offer.FinalPriceDiamond);
}

void Fields(auto& visit, A<SavedShopData> auto& shop) {
    visit("isInShop", shop.isInShop);
    visit("shopWave", shop.shopWave);
    visit("rerollTimes", shop.rerollTimes);
    visit.Slots("offers", shop.offers);
    visit("lockedSlotIndices", shop.lockedSlotIndices);
    visit("boughtSlotIndices", shop.boughtSlotIndices);
}

void HandFields(auto& visit, auto& hands) {
    visit.Slots("leftHand_EquippedGuns", hands.leftHand_EquippedGuns);
    visit.Slots("rightHand_EquippedGuns", hands.rightHand_EquippedGuns);
    visit("leftHand_Tiers", hands.leftHand_Tiers);
    visit("rightHand_Tiers", hands.rightHand_Tiers);
    visit("leftHand_Evolved", hands.leftHand_Evolved);
    visit("rightHand_Evolved", hands.rightHand_Evolved);
}

void Fields(auto& visit, A<LastRunProgressionData> auto& run) {
    visit("currentChapter", run.currentChapter);
    visit("currentWavePassed", run.currentWavePassed);
    visit("watchAdsLeftQuantity", run.watchAdsLeftQuantity);
    visit("coinCollectedOnRun", run.coinCollectedOnRun);
    visit("gemCollectedOnRun", run.gemCollectedOnRun);
    visit("currentHP", run.currentHP);
    visit("currentShield", run.currentShield);
    visit("activeSkillLevel", run.activeSkillLevel);
    HandFields(visit, run);
    visit("itemInventory", *run.itemInventory);
    visit("currentPlayerLevel", run.currentPlayerLevel);
    visit("currentEXPInGameEarned", run.currentEXPInGameEarned);
    visit("currentMaterial", run.currentMaterial);
    visit("enemiesKilled", run.enemiesKilled);
    visit("hasRevivedOneTime", run.hasRevivedOneTime);
    visit("currentReviveQuantity", run.currentReviveQuantity);
    visit("currentVitalityReviveQuantity", run.currentVitalityReviveQuantity);
    visit("hasTriggeredEventThisRun", run.hasTriggeredEventThisRun);
    visit("savedShopData", run.savedShopData);
}

void Fields(auto& visit, A<SaveGameClass> auto& save) {
    visit("itemProgressionData", save.itemProgressionData);
    visit("isInitialized", save.isInitialized);
    visit("hasUpdatedNewVersion", save.hasUpdatedNewVersion);
    visit("currentAppVersion", save.currentAppVersion);
    visit("chapterTrackingData", save.chapterTrackingData);
    visit("hasAcknowledgeEarlyAcessWarning", save.hasAcknowledgeEarlyAcessWarning);
    visit("hasAcknowledgeCommingSoonContentWarning", save.hasAcknowledgeCommingSoonContentWarning);
    visit("sessionStartTime", save.sessionStartTime);
    visit("isMusicOn", save.isMusicOn);
    visit("isSfxOn", save.isSfxOn);
    visit("isHapticOn", save.isHapticOn);
    visit("ratedGame", save.ratedGame);
    visit("lastChapterGuid", save.lastChapterGuid);
    visit("playerLevel", save.playerLevel);
    visit("currentPlayerEXP", save.currentPlayerEXP);
    visit("currentChapter", save.currentChapter);
    visit("currentChapter_NoLoop", save.currentChapter_NoLoop);
    visit("currentRunTime", save.currentRunTime);
    visit("currentDiamond", save.currentDiamond);
    visit("currentMaterial", save.currentMaterial);
    visit("currentGold", save.currentGold);
    visit("guns", save.guns);
    visit("availableGamePlayGuns", save.availableGamePlayGuns);
    HandFields(visit, save);
    visit("boughtUpgrades", save.boughtUpgrades);
    visit("boughtUpgrades_special", save.boughtUpgrades_special);
    visit("maxUnlockedTier", save.maxUnlockedTier);
    visit("evolvedWeapons", save.evolvedWeapons);
    visit("skillData", save.skillData);
    visit("featureData", save.featureData);
    visit("itemShowData", save.itemShowData);
    visit("numberOfItemGainAtStartGame", save.numberOfItemGainAtStartGame);
    visit("startGameWith_DoubleWeapon", save.startGameWith_DoubleWeapon);
    visit("monsterDropMoreCoins_Percentage", save.monsterDropMoreCoins_Percentage);
    visit("freeRoll_Quantity", save.freeRoll_Quantity);
    visit("hasCall500Stratagems_ThisRun", save.hasCall500Stratagems_ThisRun);
    visit("killsByWeapon", save.killsByWeapon);
    visit("progression_ItemOrWeaponSold", save.progression_ItemOrWeaponSold);
    visit("progression_DieTimes", save.progression_DieTimes);
    visit("progression_WeaponMerged", save.progression_WeaponMerged);
    visit("progression_EliteKilled", save.progression_EliteKilled);
    visit("progression_CoinSpent", save.progression_CoinSpent);
    visit("progression_GemSpent", save.progression_GemSpent);
    visit("progression_MaterialCollected", save.progression_MaterialCollected);
    visit("progression_LoginDayCompleted", save.progression_LoginDayCompleted);
    visit("lastLoginDate", save.lastLoginDate);
    visit("progression_SessionCount", save.progression_SessionCount);
    visit("progression_Run_Counter", save.progression_Run_Counter);
    visit("progression_DamageDeal", save.progression_DamageDeal);
    visit("progression_MonsterKilled", save.progression_MonsterKilled);
    visit("progression_ItemOrWeaponBought", save.progression_ItemOrWeaponBought);
    visit("progression_WaveCompleted", save.progression_WaveCompleted);
    visit("progression_LoginBonusDays", save.progression_LoginBonusDays);
    visit("tutorial_DragToMove_Completed", save.tutorial_DragToMove_Completed);
    visit("achievements", save.achievements);
    visit("lastQuitTime", save.lastQuitTime);
    visit("lastTime_FreeGem", save.lastTime_FreeGem);
    visit("lastTime_FreeCoin", save.lastTime_FreeCoin);
    visit("leftDailyFreeGem", save.leftDailyFreeGem);
    visit("leftDailyFreeCoin", save.leftDailyFreeCoin);
    visit("lastDate_FreeGem", save.lastDate_FreeGem);
    visit("lastDate_FreeCoin", save.lastDate_FreeCoin);
    visit("devinePowerDatas", save.devinePowerDatas);
    visit("bestStageLastRun", save.bestStageLastRun);
    visit("isLastGameFinished", save.isLastGameFinished);
    visit("LastRun", save.LastRun);
}

/// Writes one record as an object.
class Writer {
public:
    explicit Writer(std::string& out) : out(out) {}

    void operator()(std::string_view name, const auto& field) {
        out += isFirst ? "\"" : ",\"";
        isFirst = false;
        out += name;
        out += "\":";
        Write(field);
    }
    void Slots(std::string_view name, const auto& slots) { (*this)(name, slots); }

    template <class T>
    void Write(const T& value) {
        if constexpr (std::is_enum_v<T>) {
            TextParts::Append(out, int(value));
        } else if constexpr (std::is_arithmetic_v<T>) {
            TextParts::Append(out, std::isfinite(double(value)) ? value : T());
        } else {
            out += '{';
            Writer fields(out);
            Fields(fields, value);
            out += '}';
        }
    }

    void Write(const std::string& text) { out += Value(text).dump(-1, ' ', false, Value::error_handler_t::replace); }
    void Write(const std::optional<ItemEntry>& entry) { Write(entry.value_or(ItemEntry())); }

    template <class T>
    void Write(const std::vector<T>& list) {
        WriteList(list, [this](const T& entry) { Write(entry); });
    }
    template <class T, size_t Size>
    void Write(const std::array<T, Size>& list) {
        WriteList(list, [this](const T& entry) { Write(entry); });
    }
    template <class Key, class T>
    void Write(const OrderedMap<Key, T>& map) {
        out += "{\"_serializedList\":";
        WriteList(map, [this](const std::pair<Key, T>& entry) {
            out += "{\"Key\":";
            Write(entry.first);
            out += ",\"Value\":";
            Write(entry.second);
            out += '}';
        });
        out += '}';
    }

private:
    std::string& out;
    bool isFirst = true;

    void WriteList(const auto& list, const auto& writeEntry) {
        out += '[';
        bool isFirstEntry = true;
        for (const auto& entry : list) {
            if (!isFirstEntry) out += ',';
            isFirstEntry = false;
            writeEntry(entry);
        }
        out += ']';
    }
};

template <class T>
T EmptySlot() {
    if constexpr (std::is_same_v<T, ProjectileType>) return ProjectileType::None;
    return T();
}

/// Reads one record from an object. What can't be read keeps its value and is told as lost.
class Reader {
public:
    bool hasUnknownKind = false;  // the record speaks of something that this version of the game doesn't have
    bool hasLost = false;
    std::string lostFields;

    explicit Reader(const Value& object) : object(object) {}

    void operator()(const char* name, auto& field) {
        const auto found = object.find(name);
        if (found == object.end() || found->is_null()) return;
        const bool hadLost = std::exchange(hasLost, false);
        if (!Read(*found, field)) {
            hasLost = true;
            hasUnknownKind |= std::is_enum_v<std::remove_reference_t<decltype(field)>>;
        }
        if (hasLost) lostFields += Text(lostFields.empty() ? "" : ", ", name);
        hasLost |= hadLost;
    }

    /// The place in such a list counts, so what can't be read leaves an empty slot.
    void Slots(const char* name, auto& slots) {
        keepsPlaces = true;
        (*this)(name, slots);
        keepsPlaces = false;
    }

private:
    const Value& object;
    bool keepsPlaces = false;

    bool Read(const Value& value, bool& flag) {
        if (value.is_boolean()) flag = value.get<bool>();
        return value.is_boolean();
    }

    bool Read(const Value& value, int& number) {
        if (value.is_number()) number = int(std::clamp(value.get<double>(), -LargestCount, LargestCount));
        return value.is_number();
    }

    bool Read(const Value& value, float& number) {
        if (value.is_number()) number = float(std::clamp(value.get<double>(), -double(FLT_MAX), double(FLT_MAX)));
        return value.is_number();
    }

    bool Read(const Value& value, std::string& text) {
        if (value.is_string()) text = value.get<std::string>();
        return value.is_string();
    }

    template <class T>
    bool Read(const Value& value, T& record) {
        if constexpr (std::is_enum_v<T>) {
            int number = -1;
            const bool isKnown = Read(value, number) && IsMember(T(number));
            if (isKnown) record = T(number);
            return isKnown;
        } else {
            if (!value.is_object()) return false;
            Reader fields(value);
            Fields(fields, record);
            hasLost |= fields.hasLost;
            return !fields.hasUnknownKind;
        }
    }

    bool Read(const Value& value, std::optional<ItemEntry>& entry) {
        ItemEntry read;
        if (!Read(value, read)) return false;
        if (!read.Id.empty() || !read.DisplayName.empty()) entry = std::move(read);
        return true;
    }

    template <class T>
    bool Read(const Value& value, std::vector<T>& list) {
        if (!value.is_array()) return false;
        list.clear();
        for (const Value& written : value) {
            T entry{};
            const bool isReadable = Read(written, entry);
            hasLost |= !isReadable;
            if (isReadable) {
                list.push_back(std::move(entry));
            } else if (keepsPlaces) {
                list.push_back(EmptySlot<T>());
            }
        }
        return true;
    }

    template <class T, size_t Size>
    bool Read(const Value& value, std::array<T, Size>& list) {
        std::vector<T> read;
        if (!Read(value, read)) return false;
        std::copy_n(read.begin(), std::min(read.size(), Size), list.begin());
        return true;
    }

    template <class Key, class T>
    bool Read(const Value& value, OrderedMap<Key, T>& map) {
        if (!value.is_object() || !value.contains("_serializedList")) return false;
        const Value& list = value["_serializedList"];
        if (!list.is_array()) return false;
        map.clear();
        for (const Value& written : list) {
            Key key{};
            T entry{};
            const bool isPair = written.is_object() && written.contains("Key") && written.contains("Value");
            if (isPair && Read(written["Key"], key) && Read(written["Value"], entry)) {
                map[key] = std::move(entry);
            } else {
                hasLost = true;
            }
        }
        return true;
    }
};
}  // namespace

SaveReading ReadSave(std::string_view text) {
    SaveReading reading;
    const Value object = Value::parse(text, nullptr, false);
    if (!object.is_object()) return reading;
    reading.isSave = true;
    Reader fields(object);
    Fields(fields, reading.save);
    reading.lost = std::move(fields.lostFields);
    return reading;
}

std::string WriteSave(const SaveGameClass& save) {
    std::string text;
    text.reserve(32 * 1024);
    Writer(text).Write(save);
    return text;
}
