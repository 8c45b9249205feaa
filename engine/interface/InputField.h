#pragma once
#include <string>

#include "engine/interface/Label.h"
#include "engine/interface/PointerTakers.h"

/// A line of text that players write.
class InputField : public Component, public PressTaker {
public:
    enum class Accepts { Anything, WholeNumber, RealNumber };

    Accepts accepts = Accepts::Anything;
    int longest = 100;  // letters
    std::string hint;   // shown while it is empty
    Ref<Label> label;
    Callback<void(const std::string&)> onFinish;

    const std::string& GetText() const { return text; }
    void SetText(std::string newText);

    void OnClick() override {}
    void OnUpdate() override;
    void Type(std::string_view utf8);
    bool OnKey(std::string_view key) override;
    void OnDisable() override { Finish(); }
    /// The focus goes elsewhere.
    void Finish();

private:
    std::string text;
    size_t cursor = 0;  // bytes before it
    bool changed = false;

    bool Fits(const std::string& candidate) const;
    size_t LetterBefore(size_t place) const;
    size_t LetterAfter(size_t place) const;
};
