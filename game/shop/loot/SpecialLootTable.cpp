#include "game/shop/loot/SpecialLootTable.h"

#include "engine/core/Random.h"
#include "engine/files/Read.h"
#include "game/events/NavigationHandler.h"
#include "game/shop/loot/SpecialLootBoxTrigger.h"
#include "game/ui/SoundController.h"

const LootBoxes& LootBoxes::Shipped() {
    static const auto boxes = Read<LootBoxes>("loot_boxes.json");
    return boxes;
}

int SpecialLootTable::Drawn(std::span<const float> chances, float draw) {
    float sum = 0;
    for (size_t i = 0; i < chances.size(); i++) {
        if (draw <= (sum += chances[i])) return int(i);
    }
    return -1;
}

void SpecialLootTable::SpawnSpecialLootBox(bool isEliteDrop, const Vec3& dropPos) {
    constexpr float ArrowUntil = 7;
    SoundController::PlaySoundEffect(GeneralSFXType::UpgradePowerUpNode);
    const LootBoxes& table = LootBoxes::Shipped();
    const int drawn =
        Drawn(isEliteDrop ? table.specialTiers_Elite : table.specialTiers_Event, Random::Game().Range(0, 100));
    if (drawn < 0) return;
    Object& box = SpecialLootBoxTrigger::Build(drawn + 1, isEliteDrop);
    box.transform.SetPosition(dropPos);
    box.SetActive(true);
    NavigationHandler::TriggerTarget(&box, ArrowUntil, [&box] { box.Get<SpecialLootBoxTrigger>()->Greet(); });
}
