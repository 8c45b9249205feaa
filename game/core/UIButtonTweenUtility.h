#pragma once
#include <string>

class Component;
class Object;

/// How buttons and numbers of the interface answer. They do so while the game is paused, too.
namespace UIButtonTweenUtility {
void PlayScaleOnClick(Object& button);
void PlaySquashAndStretchOnClick(Object& button);
/// Counts the number in a label's text up or down, then gives it a push.
void AnimateNumberText(Component& label, std::string& text, int newValue, float duration);
}  // namespace UIButtonTweenUtility
