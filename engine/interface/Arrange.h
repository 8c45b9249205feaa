#pragma once
#include "engine/interface/Graphic.h"

/// Gives its element the size that its content wishes: a text's, a row's.
class FitContent : public Component {
public:
    bool width = true, height = true;
    Vec2 margin{0};  // on each side
    float widest = 100000;

    void Fit();
};

/// Lines up the elements below it, side by side or one under another.
class Row : public Component, public Arranger {
public:
    bool vertical = false;
    float gap = 16;
    Vec4 padding{0};           // left, bottom, right, top
    Vec2 align{0.5f, 0.5f};    // 0 left or bottom, 1 right or top
    bool stretches = false;    // elements take the row's whole height, or the column's whole width
    bool sharesSpace = false;  // elements share the row's length evenly
    Ref<Area> taker;           // this one takes what the others leave

    Vec2 Wish(float width) override;
    void Arrange() override;
};

/// Puts the elements below it into cells of one size, line by line from the top.
class Grid : public Component, public Arranger {
public:
    Vec2 cell{200};
    Vec2 gap{16};
    Vec4 padding{0};     // left, bottom, right, top
    int columns = 0;     // 0: as many as fit
    float align = 0.5f;  // of an unfinished last line and of free space: 0 left, 1 right

    Vec2 Wish(float width) override;
    void Arrange() override;

private:
    int ColumnsIn(float width) const;
};
