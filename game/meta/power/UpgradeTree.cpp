#include "game/meta/power/UpgradeTree.h"

#include "engine/files/Read.h"

namespace {
struct Row : UpgradeData {
    Within<int, 1, 100> tier = 1;

    RECORD(tier, id, category, value, specialPower, cost, currencyType, requiredPlayerLevel, requiredNodeId,
           requireNodeId_2, description)
};
}  // namespace

const UpgradeTree& UpgradeTree::Shipped() {
    static const auto tree = [] {
        UpgradeTree read;
        for (const Row& row : ReadRows<Row>("power_ups.csv")) {
            if (row.tier > int(read.tiers.size())) read.tiers.resize(size_t(row.tier));
            UpgradeTier& tier = read.tiers[size_t(row.tier) - 1];
            if (tier.nodes.empty()) tier.tierLevel = row.requiredPlayerLevel;
            tier.nodes.push_back(row);
        }
        return read;
    }();
    return tree;
}
