#pragma once
#include <cstdint>

#include "engine/core/Math.h"

/// A seeded source of chance, so that a run can be repeated.
class Random {
public:
    explicit Random(uint64_t seed = 1) { Seed(seed); }

    void Seed(uint64_t seed);
    /// A real number; both ends can come.
    float Range(float first, float last);
    /// A whole number from `first` to `last`; both can come.
    int Whole(int first, int last);
    /// 0 to count - 1; 0 for an empty count.
    int Index(int count);
    /// 0 to 1, both included.
    float Value() { return Range(0, 1); }
    /// True with the given chance: never at 0, always at 1.
    bool Chance(float chance);
    Vec2 InsideCircle(float radius = 1);
    Vec3 InsideSphere(float radius = 1);
    Vec3 OnSphere(float radius = 1);

    /// Chance that decides over the run.
    static Random& Game();
    /// Chance of what is only seen or heard, so that a run goes the same way with a picture and without.
    static Random& Looks();

private:
    uint64_t state = 1;

    uint32_t Next();
};
