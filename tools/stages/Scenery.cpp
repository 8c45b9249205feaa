#include "tools/stages/Scenery.h"

#include "engine/animation/Animator.h"
#include "engine/core/Random.h"
#include "engine/visuals/StillLife.h"

ModelRenderer& Scenery::Put(const std::string& model, const Vec3& place, float yaw, float size) {
    Object& object = Object::Create(model);
    ModelRenderer& renderer = object.Add<ModelRenderer>(model);
    if (!renderer.model->clips.empty()) object.Add<Animator>(model);
    object.transform.SetPose(place, Euler(0, yaw, 0));
    object.transform.SetLocalScale(size);
    object.SetActive(true);
    return renderer;
}

WorldLabel& Scenery::Write(std::string_view words, const Vec3& place, float size) {
    WorldLabel& label = Object::Create("words").Add<WorldLabel>();
    label.SetText(words);
    label.text.size = size;
    label.transform.SetPosition(place);
    label.object.SetActive(true);
    return label;
}

void Scenery::LayFloor() {
    constexpr const char* Slabs[] = {"slab", "slab2", "slab3", "slab4", "slab5"};
    constexpr int Rows = 14, Columns = 18;
    StillLife& floor = Object::Create("floor").Add<StillLife>();
    floor.Put("slab", {0, -4, 0}, 0, 25).look.color = Hex("#6d5040");
    Random chance(7);
    for (int row = -Rows; row <= Rows; row++) {
        for (int column = -Columns; column <= Columns; column++) {
            const Vec3 place(float(column * 2 + (row & 1)), chance.Range(-0.03f, 0.02f), float(row * 2));
            Figure& slab = floor.Put(Slabs[chance.Index(5)], place, 90 * float(chance.Index(4)));
            slab.look.color = Color(Vec3(chance.Range(0.93f, 1.05f)), 1);
        }
    }
    floor.object.SetActive(true);
}
