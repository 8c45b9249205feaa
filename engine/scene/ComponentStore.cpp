#include "engine/scene/ComponentStore.h"

#include <new>

namespace {
constexpr size_t BlockSize = 1 << 16, Alignment = alignof(std::max_align_t);
// The address sanitizer watches single allocations: it gets them, to find whoever uses a dead component.
#ifdef __SANITIZE_ADDRESS__
constexpr size_t LargestKept = 0;
#else
constexpr size_t LargestKept = BlockSize / 16;
#endif

size_t Rounded(size_t size) {
    return (size + Alignment - 1) / Alignment * Alignment;
}
}  // namespace

void* ComponentStore::Take(size_t size) {
    if (size > LargestKept) return ::operator new(size);
    if (freePlaces) {
        FreePlace* place = freePlaces;
        freePlaces = place->next;
        return place;
    }
    if (next + Rounded(size) > end) AddBlock();
    std::byte* place = next;
    next += Rounded(size);
    return place;
}

void ComponentStore::GiveBack(void* place, size_t size) {
    if (size > LargestKept) return ::operator delete(place);
    auto* block = reinterpret_cast<Block*>(reinterpret_cast<size_t>(place) / BlockSize * BlockSize);
    block->store->freePlaces = new (place) FreePlace{block->store->freePlaces};
}

void ComponentStore::AddBlock() {
    auto* memory = static_cast<std::byte*>(::operator new(BlockSize, std::align_val_t(BlockSize)));
    new (memory) Block{this};
    next = memory + Rounded(sizeof(Block));
    end = memory + BlockSize;
}
