#pragma once

struct SaveGameClass;

/// Repairs a save after it was read, whatever a damaged, edited or older file left in it.
namespace SaveDataValidator {
void Validate(SaveGameClass& data);
}
