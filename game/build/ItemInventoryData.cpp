#include "game/build/ItemInventoryData.h"

#include "game/build/ItemLists.h"

std::string_view ItemKind::Name() const {
    switch (tier) {
        case 0:
            return NameOf(ItemList_Tier1(member));
        case 1:
            return NameOf(ItemList_Tier2(member));
        case 2:
            return NameOf(ItemList_Tier3(member));
        case 3:
            return NameOf(ItemList_Tier4(member));
        default:
            return {};
    }
}
