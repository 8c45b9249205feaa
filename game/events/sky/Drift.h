#pragma once
#include "engine/tween/Tween.h"
#include "engine/visuals/Visual.h"

struct Model;

/// What fills the air around the middle of the view, wherever the camera goes. All of it flies by formula in a box that
/// repeats itself: nothing is kept, and nothing moves unless there is a picture.
class Drift : public Visual {
public:
    enum class Of { Snow, Rain, Leaves, Embers };

    explicit Drift(Of kind);
    /// More and more of it, or less and less until the air is clear.
    void Set(bool isOn);
    void Show(Frame& frame) const override;

private:
    struct Box;

    const Of kind;
    const Model* leaf = nullptr;
    float share = 0;  // of all that there can be
    Tween change;

    static void ShowSnow(Frame& frame, const Box& box, float share);
    static void ShowRain(Frame& frame, const Box& box, float share);
    void ShowLeaves(Frame& frame, const Box& box) const;
    static void ShowGusts(Frame& frame, const Box& box, float share);
    static void ShowEmbers(Frame& frame, const Box& box, float share);
};
