#pragma once

class Object;

/// The home screen's experience bar: the account's level on a badge, and the way to the next one beside it.
/// PlayerProgressionManager moves it.
Object& CreateExperienceBar(Object& parent);
