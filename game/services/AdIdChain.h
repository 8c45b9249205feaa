#pragma once
#include <optional>
#include <string>
#include <string_view>
#include <vector>

/// The places of a network that are tried one after the other for one kind of advert, from the last to the first.
class AdIdChain {
public:
    float reloadDelayed = 0.5f;  // seconds before the next one is tried

    /// Never empty.
    AdIdChain(std::vector<std::string> ids, float reloadDelayed);
    /// Ids with line ends, "|" or "," between them; blanks belong to an id. Nothing if there is neither one nor a
    /// fallback.
    static std::optional<AdIdChain> FromString(std::string_view text, std::string_view fallback, float reloadDelayed);

    const std::string& GetId() const { return ids[currentIndex]; }
    void Reset() { currentIndex = ids.size() - 1; }
    bool IsBottom() const { return currentIndex == 0; }
    void Next();

private:
    std::vector<std::string> ids;
    size_t currentIndex;
};

/// Seconds until the next try after so many failures: 2, 4, 8 and so on, `longest` at most.
float Backoff(int failures, float longest = 128);
