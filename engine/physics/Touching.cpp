#include "engine/physics/Touching.h"

#include <algorithm>

void Touching::Step(ColliderGrid& grid) {
    Find(grid);
    CompareWithBefore();
    // Whoever is told may switch off any collider, which then leaves its pairs at once: they change, the list doesn't.
    for (Pair& pair : pairs) {
        if (pair.touches && pair.entered) {
            Tell(&Component::OnTriggerStay, pair);
        } else if (pair.touches != pair.entered) {
            pair.entered = pair.touches;
            Tell(pair.touches ? &Component::OnTriggerEnter : &Component::OnTriggerExit, pair);
        }
    }
}

void Touching::Leave(const Collider& collider) {
    for (Pair& pair : pairs) {
        if (pair.one != &collider && pair.other != &collider) continue;
        pair.touches = false;
        if (!pair.entered) continue;
        pair.entered = false;
        Tell(&Component::OnTriggerExit, pair);
    }
}

void Touching::Find(ColliderGrid& grid) {
    found.clear();
    for (const ColliderGrid::Entry& trigger : grid.Entries()) {
        if (!trigger.collider->IsTrigger()) continue;
        grid.Search(trigger.shape.WorldBounds(), Zero, {}, [&](const ColliderGrid::Entry& entry) {
            Collider *one = trigger.collider, *other = entry.collider;
            if (other->IsTrigger() && other->id <= one->id) return;  // two triggers find each other twice
            if (&one->object == &other->object || (trigger.body && trigger.body == entry.body)) return;
            if (!one->Meets(*other) || !trigger.shape.Overlaps(entry.shape)) return;
            if (one->id > other->id) std::swap(one, other);
            found.push_back({uint64_t(one->id) << 32 | other->id, one, other});
        });
    }
    std::sort(found.begin(), found.end(), IsBefore);
}

void Touching::CompareWithBefore() {
    left.clear();
    for (Pair& known : pairs) {
        if (!known.entered) continue;
        const auto now = std::lower_bound(found.begin(), found.end(), known, IsBefore);
        known.touches = now != found.end() && now->key == known.key;
        if (known.touches) {
            now->entered = true;
        } else {
            left.push_back(known);
        }
    }
    pairs.swap(left);
    pairs.insert(pairs.end(), found.begin(), found.end());
}

void Touching::Tell(void (Component::*call)(Collider&), const Pair& pair) {
    pair.one->TellOwners(call, *pair.other);
    pair.other->TellOwners(call, *pair.one);
}
