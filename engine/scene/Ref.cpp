#include "engine/scene/Ref.h"

#include <deque>
#include <vector>

namespace {
std::deque<Life> lives;  // a deque never moves what it holds
std::vector<Life*> freeLives;
uint32_t lastId = 0;

Life* NewLife() {
    if (freeLives.empty()) return &lives.emplace_back();
    Life* life = freeLives.back();
    freeLives.pop_back();
    return life;
}
}  // namespace

Mortal::Mortal() : id(++lastId), life(NewLife()) {}

Mortal::~Mortal() {
    life->generation++;
    freeLives.push_back(life);
}
