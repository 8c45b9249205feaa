#pragma once
#include <map>
#include <string>
#include <vector>

#include "engine/core/NamedEnum.h"
#include "engine/core/Record.h"
#include "engine/picture/Frame.h"

class Random;

/// Where streets cross a rectangle around 0, 0.
struct StreetMap {
    Vec2 size{80};
    std::vector<float> streets;    // z of those that run from left to right
    std::vector<float> avenues;    // x of those that run ahead
    std::vector<float> crossings;  // x at which people used to cross the streets
};

/// Plants grow where slabs meet.
NAMED_ENUM(LitterPlace, Anywhere, Gap)

/// A line of data/litter.csv.
struct LitterKind {
    std::string model;
    Within<float, 1, 100'000> squareMetres = 100;  // that have one on average
    LitterPlace place = LitterPlace::Anywhere;
    float smallest = 1, largest = 1;

    RECORD(model, squareMetres, place, smallest, largest)
};

/// What the town's ground is made of, slab by slab, with all that lies and grows on it.
class Pavement {
public:
    explicit Pavement(StreetMap map);
    const Vec2& Size() const { return map.size; }
    /// Another ground than slabs, somewhere between the streets: one of data/ground.csv.
    void Cover(const Rect& area, const std::string& ground, const Color& tint);
    /// Adds whatever has its middle within a part; outside of the rectangle that is only earth.
    void Lay(const Rect& part, Random& chance, std::vector<Figure>& figures) const;

private:
    using Models = std::vector<const Model*>;
    struct Stone {
        const Models& models;
        float turn = AnyTurn;
        Vec3 tint{1};
    };
    struct Covered {
        Rect area;
        const Models& models;
        Vec3 tint;
    };
    static constexpr float AnyTurn = -1;

    StreetMap map;
    std::map<std::string, Models> grounds;
    std::vector<Covered> covers;
    std::vector<std::pair<LitterKind, const Model*>> litter;

    const Models& Ground(const std::string& name) const;
    Stone StoneAt(const Vec2& place) const;
    Stone StreetAt(const Vec2& place, int across, int ahead, float turn) const;
    bool IsOnStreet(const Vec2& place) const;
    void LayEarth(const Rect& part, Random& chance, std::vector<Figure>& figures) const;
    void LayStones(const Rect& part, Random& chance, std::vector<Figure>& figures) const;
    void Scatter(const LitterKind& kind, const Model* model, const Rect& part, Random& chance,
                 std::vector<Figure>& figures) const;
};
