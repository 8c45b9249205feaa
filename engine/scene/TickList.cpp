#include "engine/scene/TickList.h"

#include "engine/scene/Object.h"

void TickList::Join(Component& component) {
    int& place = component.places[pass];
    if (place >= 0) return;
    place = int(members.size());
    members.push_back(&component);
}

void TickList::Leave(Component& component) {
    int& place = component.places[pass];
    if (place < 0) return;
    members[size_t(place)] = nullptr;
    place = -1;
    hasGaps = true;
}

void TickList::Run(void (Component::*call)()) {
    for (size_t i = 0; i < invited;) {
        Component* component = nullptr;
        try {
            while (i < invited) {
                component = members[i++];
                if (component) (component->*call)();
            }
        } catch (...) {
            LogException(*component);
        }
    }
    if (hasGaps) CloseGaps();
}

void TickList::CloseGaps() {
    size_t kept = 0;
    for (Component* component : members) {
        if (!component) continue;
        component->places[pass] = int(kept);
        members[kept++] = component;
    }
    members.resize(kept);
    hasGaps = false;
}
