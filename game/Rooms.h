#pragma once

class Object;

/// What each room of the game adds to every scene: its managers, on the given object or below it. Each room writes its
/// own in its file Room.cpp.
namespace Rooms {
void Build(Object& managers);
void Core(Object& managers);
void Player(Object& managers);
void Enemies(Object& managers);
void Events(Object& managers);
void Meta(Object& managers);
void Run(Object& managers);
void Services(Object& managers);
void Shop(Object& managers);
/// Only where designers work: see game/devtools/Workshop.h.
void Tools(Object& managers);
void UI(Object& managers);
void Weapons(Object& managers);
}  // namespace Rooms
