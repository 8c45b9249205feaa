#include "engine/visuals/StillLife.h"

#include "engine/assets/ModelLibrary.h"

Figure& StillLife::Put(const std::string& model, const Vec3& place, float yaw, float scale) {
    shown.reset();
    Figure& piece = pieces.emplace_back();
    piece.model = ModelLibrary::Shared().Find(model);
    piece.matrix = Pose(place, Euler(0, yaw, 0), Vec3(scale));
    piece.layer = uint8_t(object.Layer());
    piece.ground = true;
    return piece;
}

void StillLife::Put(const std::vector<Figure>& more) {
    shown.reset();
    for (const Figure& figure : more) pieces.emplace_back(figure).layer = uint8_t(object.Layer());
}

void StillLife::Show(Frame& frame) const {
    if (!shown) shown = std::make_shared<const std::vector<Figure>>(pieces);
    frame.scenery.push_back(shown);
}
