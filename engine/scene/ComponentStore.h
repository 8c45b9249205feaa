#pragma once
#include <cstddef>

/// Keeps the components of one kind side by side in memory, in the order in which they were made: a pass over them
/// reads straight on, which is most of what it costs.
class ComponentStore {
public:
    void* Take(size_t size);
    static void GiveBack(void* place, size_t size);

private:
    /// Begins at a multiple of its size, so that each place in it finds its store.
    struct Block {
        ComponentStore* store;
    };
    struct FreePlace {
        FreePlace* next;
    };

    FreePlace* freePlaces = nullptr;
    std::byte* next = nullptr;  // never used yet, in the newest block
    std::byte* end = nullptr;

    void AddBlock();
};
