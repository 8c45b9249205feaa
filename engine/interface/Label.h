#pragma once
#include "engine/interface/Graphic.h"
#include "engine/interface/RichText.h"

/// How letters look: bold, in two colours, with a thick dark edge.
struct TextStyle {
    float size = 48;    // from line to line, roughly, in units of the canvas
    float minSize = 0;  // the text shrinks down to this to fit its area; 0: it keeps its size
    float weight = 0.02f;
    Color top{1}, bottom{1};
    Color edge{0.10f, 0.05f, 0.13f, 1};
    float edgeWidth = 0.13f;  // in shares of the size
    float shadow = 0.05f;     // how far the edge is doubled below; in shares of the size
    Vec2 align{0.5f, 0.5f};   // 0 left or bottom, 1 right or top
    bool wraps = true;
    bool hasTags = true;  // else they are shown as they are written
};

/// A text of the interface, with tags inside. <sprite=coin> shows the portrait of the model "coin".
class Label : public Graphic, public Arranger {
public:
    /// Where one letter is for a moment, away from its place.
    struct LetterPose {
        Vec2 offset{0};  // in units
        float scale = 1;
        float alpha = 1;
    };

    TextStyle style;
    int visibleLetters = INT_MAX;   // for texts that are typed out
    std::vector<LetterPose> poses;  // letter by letter; none: all are in place

    Label() { catchesTouches = false; }

    const std::string& GetText() const { return text; }
    void SetText(std::string newText);
    int LetterCount();

    void Paint(Brush& brush, const Rect& box) override;
    Vec2 Wish(float width) override;

private:
    std::string text;
    RichText laid;
    float size = 0;  // in use, after shrinking
    Vec2 laidFor{-1};
    float laidSize = 0;
    Vec2 wish{0}, wishedFor{-1};  // for a width and letter size

    void Lay(const Vec2& room);
    Quad Placed(const RichLetter& letter, const Vec2& pen, const LetterPose& pose) const;
    void PaintEdge(Brush& brush, const RichLetter& letter, const Vec2& pen, const LetterPose& pose) const;
    void PaintFace(Brush& brush, const RichLetter& letter, const Vec2& pen, const LetterPose& pose) const;
    void PaintSprite(Brush& brush, const RichLetter& letter, const Vec2& pen, const LetterPose& pose) const;
};
