#pragma once
#include <string>
#include <vector>

/// Bakes the recipes of an art folder in parallel, and only those that changed since the last time.
class Bakery {
public:
    struct Outcome {
        int baked = 0;
        int unchanged = 0;
        int mistakes = 0;  // recipes that failed; what they gave before stays
    };

    Bakery(const std::string& artFolder, const std::string& outFolder);

    /// Only recipes of these names, or all.
    Outcome Bake(const std::vector<std::string>& names = {}) const;

private:
    std::string artFolder, outFolder;
};
