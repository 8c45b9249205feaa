#pragma once
#include <string>

/// Small named values that outlive the game's process, apart from the save. Each change is written at once.
namespace Preferences {
bool Has(const std::string& name);
/// The stored value, or `otherwise` when there is none of this kind.
int Whole(const std::string& name, int otherwise = 0);
float Real(const std::string& name, float otherwise = 0);
std::string Text(const std::string& name, const std::string& otherwise = "");

void SetWhole(const std::string& name, int value);
void SetReal(const std::string& name, float value);
void SetText(const std::string& name, const std::string& value);
void Remove(const std::string& name);

/// While one lives, changes wait, and are written together at its end: each writing waits for the disk.
class Together {
public:
    Together();
    ~Together();
    Together(const Together&) = delete;
};
}  // namespace Preferences
