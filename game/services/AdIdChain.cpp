#include "game/services/AdIdChain.h"

#include <algorithm>
#include <cmath>
#include <utility>

AdIdChain::AdIdChain(std::vector<std::string> given, float reloadDelayed)
    : reloadDelayed(reloadDelayed), ids(std::move(given)), currentIndex(ids.size() - 1) {}

std::optional<AdIdChain> AdIdChain::FromString(std::string_view text, std::string_view fallback, float reloadDelayed) {
    std::vector<std::string> ids(1);
    for (const char letter : text) {
        if (letter == '\n' || letter == '|' || letter == ',') {
            ids.emplace_back();
        } else if (letter != '\r') {
            ids.back() += letter;
        }
    }
    std::erase(ids, "");
    if (ids.empty() && !fallback.empty()) ids.emplace_back(fallback);
    if (ids.empty()) return std::nullopt;
    return AdIdChain(std::move(ids), reloadDelayed);
}

void AdIdChain::Next() {
    if (currentIndex > 0) currentIndex--;
}

float Backoff(int failures, float longest) {
    return std::min(std::pow(2.0f, float(std::max(failures, 1))), longest);
}
