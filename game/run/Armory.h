#pragma once

/// Arms the hero as long as there is no shop. What he holds in his left hand first, he gets more of.
namespace Armory {
/// One more from waves 3, 5 and 7 on, and all a tier higher from waves 9, 11 and 13 on.
void EquipForWave(int wave);
}  // namespace Armory
