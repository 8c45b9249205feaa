#include "engine/core/Guid.h"

#include <random>

std::string NewGuid() {
    constexpr char Digits[] = "0123456789abcdef";
    std::random_device chance;
    std::string guid = "xxxxxxxx-xxxx-4xxx-yxxx-xxxxxxxxxxxx";
    for (char& letter : guid) {
        if (letter == 'x') letter = Digits[chance() % 16];
        if (letter == 'y') letter = Digits[8 + chance() % 4];
    }
    return guid;
}
