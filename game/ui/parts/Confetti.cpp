#include "game/ui/parts/Confetti.h"

#include "engine/interface/Burst.h"
#include "engine/interface/Widgets.h"

void ThrowConfetti(Object& parent, const Place& place) {
    constexpr const char* Colors[] = {"#ffc62e", "#ff5a8a", "#5fd0ff", "#7be86a"};
    for (int i = 0; i < 8; i++) {
        Burst& burst = Widgets::Box(parent, "Confetti", place).object.Add<Burst>();
        burst.Get<Area>()->position.x += float(i) * 100 - 350;
        burst.style = {.count = 8,
                       .size = 36,
                       .turn = float(i) * 25,
                       .round = 0.2f,
                       .speed = 1500,
                       .gravity = 1300,
                       .lifeTime = 2.4f};
        burst.style.color = burst.style.shine = Hex(Colors[i % 4]);
        burst.Play();
    }
}
