#pragma once

/// Finds a designer's slip when the game starts, and not an hour later when its moment comes.
namespace Proofreader {
/// Reads what lies in data/ and hasn't been read so far. Of a file that nobody can read, the log says so.
void ReadTheRest();
}  // namespace Proofreader
