#pragma once

class Button;
class Label;

/// How buttons and numbers of the interface answer. They do so while the game is paused, too.
namespace UIButtonTweenUtility {
/// A button that has no place in the interface is left alone.
void PlayScaleOnClick(Button& button);
/// As a lump of clay would: for the largest ones.
void PlaySquashAndStretchOnClick(Button& button);
/// Counts the number in a text up or down, then gives it a push. A missing text is skipped.
void AnimateNumberText(Label* txt, int newValue, float duration);
}  // namespace UIButtonTweenUtility
