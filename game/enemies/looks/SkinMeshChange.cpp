#include "game/enemies/looks/SkinMeshChange.h"

#include "engine/animation/Animator.h"
#include "engine/animation/Skeleton.h"
#include "engine/visuals/ModelRenderer.h"

namespace {
std::vector<Mat4> RestOf(const Model& model) {
    std::vector<BonePose> local, pose;
    Skeleton::Rest(model, local);
    Skeleton::ToModel(model, local, pose);
    std::vector<Mat4> rest;
    for (const BonePose& bone : pose) rest.push_back(Pose(bone.position, bone.rotation));
    return rest;
}

/// A renderer's model on another one's bones.
class Worn : public Visual {
public:
    Worn(const ModelRenderer& skin, const ModelRenderer& wearer) : skin(skin), animator(wearer.Get<Animator>()) {
        const std::vector<Mat4> own = RestOf(*skin.model), his = RestOf(*wearer.model);
        for (size_t i = 0; i < own.size(); i++) {
            const int bone = wearer.model->FindBone(skin.model->bones[i].name);
            bones.push_back({bone, bone < 0 ? Mat4(0) : his[size_t(bone)] * Inverse(own[i])});
        }
    }

    void Show(Frame& frame) const override {
        if (!animator) return;
        pose.clear();
        animator->AddBones(pose);
        skin.Show(frame);
        frame.figures.back().firstBone = int(frame.bones.size());
        for (const Bone& bone : bones) {
            frame.bones.push_back(bone.number < 0 ? bone.toHis : pose[size_t(bone.number)] * bone.toHis);
        }
    }

private:
    /// Without a counterpart its clay shrinks to nothing.
    struct Bone {
        int number;
        Mat4 toHis;  // from this model's rest to that one's
    };

    const ModelRenderer& skin;
    const Ref<Animator> animator;
    std::vector<Bone> bones;
    mutable std::vector<Mat4> pose;
};
}  // namespace

void SkinMeshChange::OnStart() {
    if (!a || !b || !a->model || !b->model) return;
    a->SetEnabled(false);  // it is shown bent from now on
    a->object.Add<Worn>(*a, *b);
}
