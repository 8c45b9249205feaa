#pragma once

/// Ends that come from outside. Platform::GuardAgainstSuddenEnds turns them into the player's own.
namespace SuddenEnds {
/// Once everything is saved a lost display, before or after, ends the program at once: what is left is to put the
/// window away, and the graphics driver would wait for its server forever.
void EverythingIsSaved(int exitCode);
}  // namespace SuddenEnds
