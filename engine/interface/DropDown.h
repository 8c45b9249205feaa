#pragma once
#include "engine/interface/Button.h"
#include "engine/interface/Label.h"

/// One choice out of several: pressed, it opens a list below itself.
class DropDown : public Component, public PressTaker {
public:
    std::vector<std::string> choices;
    Ref<Label> label;  // shows the current choice
    Callback<void(int)> onChange;

    int Chosen() const { return chosen; }
    void Choose(int choice, bool tells = true);
    bool IsOpen() const { return list; }
    void Close();

    void OnClick() override;
    void OnDisable() override { Close(); }

private:
    int chosen = 0;
    Ref<Object> list;

    void Open();
};
