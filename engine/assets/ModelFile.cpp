#include "engine/assets/ModelFile.h"

#include <tiny_gltf.h>

#include <algorithm>
#include <cmath>
#include <cstring>
#include <glm/common.hpp>
#include <glm/gtc/type_ptr.hpp>
#include <stdexcept>

#include "engine/core/Text.h"

namespace {
Vec3 Mirrored(const Vec3& v) {
    return {-v.x, v.y, v.z};
}
Quat Mirrored(const Quat& q) {
    return {q.w, q.x, -q.y, -q.z};
}

[[noreturn]] void Fail(std::string_view reason) {
    throw std::runtime_error(std::string(reason));
}

template <class Item>
const Item& At(const std::vector<Item>& items, int index, std::string_view what) {
    if (index < 0 || size_t(index) >= items.size()) Fail(Text("it names a ", what, " that it doesn't have"));
    return items[index];
}

/// Numbers of any kind that glTF knows, read as reals; whole ones that are marked so are scaled to 0..1.
class Numbers {
public:
    size_t count = 0;
    int width = 0;

    Numbers(const tinygltf::Model& gltf, int accessorIndex) {
        const tinygltf::Accessor& accessor = At(gltf.accessors, accessorIndex, "list of numbers");
        const tinygltf::BufferView& view = At(gltf.bufferViews, accessor.bufferView, "view");
        const tinygltf::Buffer& buffer = At(gltf.buffers, view.buffer, "buffer");
        count = accessor.count;
        width = tinygltf::GetNumComponentsInType(uint32_t(accessor.type));
        type = accessor.componentType;
        normalized = accessor.normalized;
        const int size = tinygltf::GetComponentSizeInBytes(uint32_t(type)), step = accessor.ByteStride(view);
        if (accessor.sparse.isSparse || width <= 0 || size <= 0 || step <= 0)
            Fail("its numbers are of an unknown kind");
        const size_t start = view.byteOffset + accessor.byteOffset, length = buffer.data.size();
        const size_t last = size_t(width) * size;
        if (start > length || (count > 0 && (last > length - start || (count - 1) > (length - start - last) / step))) {
            Fail("it ends too early");
        }
        bytes = buffer.data.data() + start;
        stride = size_t(step);
    }

    float Real(size_t item, int part) const {
        switch (type) {
            case TINYGLTF_COMPONENT_TYPE_FLOAT:
                return Finite(Read<float>(item, part));
            case TINYGLTF_COMPONENT_TYPE_UNSIGNED_BYTE:
                return Scaled<uint8_t>(item, part);
            case TINYGLTF_COMPONENT_TYPE_UNSIGNED_SHORT:
                return Scaled<uint16_t>(item, part);
            case TINYGLTF_COMPONENT_TYPE_BYTE:
                return Scaled<int8_t>(item, part);
            case TINYGLTF_COMPONENT_TYPE_SHORT:
                return Scaled<int16_t>(item, part);
            default:
                return float(Read<uint32_t>(item, part));
        }
    }
    uint32_t Whole(size_t item, int part = 0) const {
        return type == TINYGLTF_COMPONENT_TYPE_UNSIGNED_INT ? Read<uint32_t>(item, part) : uint32_t(Real(item, part));
    }
    Vec3 Triple(size_t item) const { return {Real(item, 0), Real(item, 1), Real(item, 2)}; }

private:
    const unsigned char* bytes = nullptr;
    size_t stride = 0;
    int type = 0;
    bool normalized = false;

    template <class Value>
    Value Read(size_t item, int part) const {
        Value value;
        std::memcpy(&value, bytes + item * stride + part * sizeof(Value), sizeof(Value));
        return value;
    }
    static float Finite(float value) {
        if (!std::isfinite(value)) Fail("one of its numbers is none");
        return value;
    }
    template <class Value>
    float Scaled(size_t item, int part) const {
        const float value = Read<Value>(item, part);
        return normalized ? std::max(value / float(std::numeric_limits<Value>::max()), -1.0f) : value;
    }
};

class Reader {
public:
    explicit Reader(const tinygltf::Model& gltf) : gltf(gltf) {}

    Model Read() {
        FindParents();
        ReadBones();
        ReadPoints();
        for (const tinygltf::Mesh& mesh : gltf.meshes) ReadLevel(mesh);
        if (model.levels.empty() || model.levels[0].vertices.empty()) Fail("it has no mesh");
        const std::vector<ModelVertex>& vertices = model.levels[0].vertices;
        model.bounds.center = vertices[0].position;
        for (const ModelVertex& vertex : vertices) model.bounds.Include(vertex.position);
        for (const tinygltf::Animation& animation : gltf.animations) ReadClip(animation);
        return std::move(model);
    }

private:
    const tinygltf::Model& gltf;
    Model model;
    std::vector<int> parents;      // of nodes
    std::vector<int> boneOfNode;   // -1: no bone
    std::vector<int> boneOfJoint;  // as the vertices number them

    void FindParents() {
        parents.assign(gltf.nodes.size(), -1);
        for (size_t i = 0; i < gltf.nodes.size(); i++) {
            for (const int child : gltf.nodes[i].children) {
                At(gltf.nodes, child, "node");
                parents[child] = int(i);
            }
        }
    }

    static Vec3 PositionOf(const tinygltf::Node& node) {
        const auto& t = node.translation;
        return t.size() == 3 ? Mirrored(Vec3(t[0], t[1], t[2])) : Zero;
    }
    static Quat RotationOf(const tinygltf::Node& node) {
        const auto& r = node.rotation;
        return r.size() == 4 ? Mirrored(Normalize(Quat(float(r[3]), float(r[0]), float(r[1]), float(r[2])))) : NoTurn;
    }

    /// A joint brings its parents along, whether they are joints or not.
    int AddBone(int node, int depth = 0) {
        if (depth > 255 || model.bones.size() > 255) Fail("it has too many bones");
        if (boneOfNode[node] >= 0) return boneOfNode[node];
        const int parent = parents[node] < 0 ? -1 : AddBone(parents[node], depth + 1);
        const tinygltf::Node& joint = gltf.nodes[node];
        model.bones.push_back({joint.name, parent, PositionOf(joint), RotationOf(joint)});
        return boneOfNode[node] = int(model.bones.size()) - 1;
    }

    void ReadBones() {
        boneOfNode.assign(gltf.nodes.size(), -1);
        if (gltf.skins.empty()) return;
        for (const int joint : gltf.skins[0].joints) {
            At(gltf.nodes, joint, "joint");
            boneOfJoint.push_back(AddBone(joint));
        }
    }

    /// Nodes that neither bend nor show anything are the named places.
    void ReadPoints() {
        for (size_t i = 0; i < gltf.nodes.size(); i++) {
            const tinygltf::Node& node = gltf.nodes[i];
            if (boneOfNode[i] >= 0 || node.mesh >= 0) continue;
            const int bone = parents[i] < 0 ? 0 : std::max(boneOfNode[parents[i]], 0);
            model.points.push_back({node.name, bone, PositionOf(node), RotationOf(node)});
        }
    }

    void ReadLevel(const tinygltf::Mesh& mesh) {
        ModelLevel level;
        for (const tinygltf::Primitive& part : mesh.primitives) {
            if (part.mode == TINYGLTF_MODE_TRIANGLES || part.mode == -1) ReadPart(part, level);
        }
        model.levels.push_back(std::move(level));
    }

    /// Calls read(numbers, item, vertex) for each vertex, if the part has that attribute.
    template <class Read>
    void ReadAttribute(const tinygltf::Primitive& part, const char* name, int width, ModelVertex* first, size_t count,
                       const Read& read) const {
        const auto found = part.attributes.find(name);
        if (found == part.attributes.end()) return;
        const Numbers numbers(gltf, found->second);
        if (numbers.count != count || numbers.width < width) Fail(Text("its ", name, " doesn't fit its vertices"));
        for (size_t i = 0; i < count; i++) read(numbers, i, first[i]);
    }

    void ReadPart(const tinygltf::Primitive& part, ModelLevel& level) {
        const auto positions = part.attributes.find("POSITION");
        if (positions == part.attributes.end()) Fail("its mesh has no positions");
        const size_t before = level.vertices.size(), count = Numbers(gltf, positions->second).count;
        level.vertices.resize(before + count);
        const auto read = [&](const char* name, int width, const auto& assign) {
            ReadAttribute(part, name, width, level.vertices.data() + before, count, assign);
        };
        read("POSITION", 3, [](auto& from, size_t i, auto& to) { to.position = Mirrored(from.Triple(i)); });
        read("NORMAL", 3, [](auto& from, size_t i, auto& to) { to.normal = Mirrored(from.Triple(i)); });
        read("COLOR_0", 3, [](auto& from, size_t i, auto& to) { to.colour = from.Triple(i); });
        read("_SHADE", 1, [](auto& from, size_t i, auto& to) { to.shade = from.Real(i, 0); });
        read("_GLOW", 1, [](auto& from, size_t i, auto& to) { to.glow = from.Real(i, 0); });
        read("_GLOSS", 1, [](auto& from, size_t i, auto& to) { to.gloss = from.Real(i, 0); });
        read("JOINTS_0", 4, [&](auto& from, size_t i, auto& to) {
            for (int k = 0; k < 4; k++) to.bones[k] = uint8_t(At(boneOfJoint, int(from.Whole(i, k)), "joint"));
        });
        read("WEIGHTS_0", 4, [](auto& from, size_t i, auto& to) { SetWeights(from, i, to); });
        ReadIndices(part, before, count, level.indices);
    }

    static void SetWeights(const Numbers& from, size_t item, ModelVertex& vertex) {
        int left = 255;
        for (int k = 3; k > 0; k--) {
            vertex.weights[k] = uint8_t(std::min(int(std::lround(255 * Clamp01(from.Real(item, k)))), left));
            left -= vertex.weights[k];
        }
        vertex.weights[0] = uint8_t(left);
    }

    void ReadIndices(const tinygltf::Primitive& part, size_t before, size_t count, std::vector<uint32_t>& out) const {
        std::vector<uint32_t> indices(count);
        for (size_t i = 0; i < count; i++) indices[i] = uint32_t(i);
        if (part.indices >= 0) {
            const Numbers numbers(gltf, part.indices);
            indices.resize(numbers.count);
            for (size_t i = 0; i < numbers.count; i++) indices[i] = numbers.Whole(i);
        }
        for (size_t i = 0; i + 2 < indices.size(); i += 3) {
            for (const size_t corner : {i, i + 2, i + 1}) {
                if (indices[corner] >= count) Fail("its triangles name vertices that it doesn't have");
                out.push_back(uint32_t(before + indices[corner]));
            }
        }
    }

    void ReadClip(const tinygltf::Animation& animation) {
        if (model.bones.empty()) return;
        Clip clip;
        clip.name = animation.name;
        for (const tinygltf::AnimationSampler& sampler : animation.samplers) {
            const Numbers times(gltf, sampler.input);
            if (times.count > 0) clip.length = std::max(clip.length, times.Real(times.count - 1, 0));
        }
        ReadNotes(animation.extras, clip);
        constexpr float LongestClip = 600;
        if (!(clip.length >= 0 && clip.length < LongestClip)) Fail(Text("its clip '", clip.name, "' has no length"));
        clip.frames = int(std::ceil(clip.length * Clip::FramesPerSecond - 0.001f)) + 1;
        for (int frame = 0; frame < clip.frames; frame++) {
            for (const ModelBone& bone : model.bones) clip.poses.push_back({bone.position, bone.rotation, One});
        }
        for (const tinygltf::AnimationChannel& channel : animation.channels) {
            if (channel.target_node < 0) continue;
            At(gltf.nodes, channel.target_node, "node");
            const int bone = boneOfNode[channel.target_node];
            if (bone >= 0)
                ReadChannel(At(animation.samplers, channel.sampler, "curve"), channel.target_path, bone, clip);
        }
        model.clips.push_back(std::move(clip));
    }

    void ReadChannel(const tinygltf::AnimationSampler& sampler, const std::string& path, int bone, Clip& clip) const {
        const Numbers times(gltf, sampler.input), values(gltf, sampler.output);
        const bool curved = sampler.interpolation == "CUBICSPLINE";  // tangents lie before and after each value
        const size_t keys = times.count, step = curved ? 3 : 1, offset = curved ? 1 : 0;
        const int width = path == "rotation" ? 4 : 3;
        if (keys == 0 || values.count < keys * step || values.width != width) Fail("one of its clips is incomplete");
        size_t key = 0;
        for (int frame = 0; frame < clip.frames; frame++) {
            const float time = float(frame) / Clip::FramesPerSecond;
            while (key + 1 < keys && times.Real(key + 1, 0) <= time) key++;
            const size_t next = std::min(key + 1, keys - 1);
            const float part = InverseLerp(times.Real(key, 0), times.Real(next, 0), time);
            const size_t a = key * step + offset, b = next * step + offset;
            BonePose& pose = clip.poses[frame * model.bones.size() + bone];
            if (path == "rotation") {
                const auto turn = [&](size_t i) {
                    return Quat(values.Real(i, 3), values.Real(i, 0), values.Real(i, 1), values.Real(i, 2));
                };
                pose.rotation = Mirrored(Normalize(Slerp(turn(a), turn(b), part)));
            } else if (path == "translation") {
                pose.position = Mirrored(Lerp(values.Triple(a), values.Triple(b), part));
            } else if (path == "scale") {
                pose.scale = Lerp(values.Triple(a), values.Triple(b), part);
            }
        }
    }

    static void ReadNotes(const tinygltf::Value& notes, Clip& clip) {
        if (!notes.IsObject()) return;
        const auto number = [](const tinygltf::Value& from, const char* name, double otherwise) {
            return from.IsObject() && from.Get(name).IsNumber() ? from.Get(name).GetNumberAsDouble() : otherwise;
        };
        clip.length = float(number(notes, "length", clip.length));
        clip.loops = notes.Get("loops").IsBool() && notes.Get("loops").Get<bool>();
        const tinygltf::Value& events = notes.Get("events");
        for (int i = 0; i < int(events.ArrayLen()); i++) {
            const tinygltf::Value& event = events.Get(i);
            if (!event.IsObject() || !event.Get("operation").IsString()) continue;
            clip.events.push_back({float(number(event, "time", 0)), event.Get("operation").Get<std::string>(),
                                   int(number(event, "number", 0))});
        }
    }
};
}  // namespace

Model LoadModelFile(const std::string& file) {
    tinygltf::Model gltf;
    tinygltf::TinyGLTF loader;
    std::string error, warning;
    if (!loader.LoadBinaryFromFile(&gltf, &error, &warning, file)) Fail(error.empty() ? "it can't be read" : error);
    return Reader(gltf).Read();
}
