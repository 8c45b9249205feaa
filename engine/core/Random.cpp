#include "engine/core/Random.h"

#include <cmath>

void Random::Seed(uint64_t seed) {
    state = seed * 6364136223846793005u + 1442695040888963407u;
    Next();
}

// PCG: small, fast, and the same on every machine.
uint32_t Random::Next() {
    const uint64_t old = state;
    state = old * 6364136223846793005u + 1442695040888963407u;
    const uint32_t mixed = uint32_t(((old >> 18) ^ old) >> 27), turn = uint32_t(old >> 59);
    return mixed >> turn | mixed << (-turn & 31);
}

float Random::Range(float first, float last) {
    constexpr uint32_t Steps = (1u << 24) - 1;
    return first + (last - first) * (float(Next() >> 8) / float(Steps));
}

int Random::Whole(int first, int last) {
    return last <= first ? first : int(first + int64_t(uint64_t(Next()) * (int64_t(last) - first + 1) >> 32));
}

int Random::Index(int count) {
    return Whole(0, count - 1);
}

bool Random::Chance(float chance) {
    return chance > 0 && (chance >= 1 || Value() < chance);
}

Vec2 Random::InsideCircle(float radius) {
    const float angle = Range(0, 2 * Pi), distance = std::sqrt(Value()) * radius;
    return {std::cos(angle) * distance, std::sin(angle) * distance};
}

Vec3 Random::OnSphere(float radius) {
    const float height = Range(-1, 1), angle = Range(0, 2 * Pi), around = std::sqrt(1 - height * height);
    return Vec3(std::cos(angle) * around, height, std::sin(angle) * around) * radius;
}

Vec3 Random::InsideSphere(float radius) {
    return OnSphere(std::cbrt(Value()) * radius);
}

Random& Random::Game() {
    static Random source;
    return source;
}

Random& Random::Looks() {
    static Random source(2);
    return source;
}
