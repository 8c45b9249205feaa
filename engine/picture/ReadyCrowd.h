#pragma once
#include <memory>
#include <vector>

#include "engine/picture/Crowd.h"
#include "engine/picture/SceneValues.h"
#include "engine/picture/Workers.h"

/// Places, lights and thins out a crowd on all cores. Drivers without a GPU would do that on one, and for hidden sides
/// too.
class ReadyCrowd {
public:
    ReadyCrowd();
    ~ReadyCrowd();

    /// Clouds as the shaders see them, one byte for each point of a square.
    void SetClouds(std::vector<uint8_t> pixels, int side);
    /// Works out one part of the crowd; the result lasts until the next call.
    void Prepare(const Crowd& crowd, Crowd::Part part, const SceneValues& scene);
    void Draw();

private:
    struct Vertex {
        Vec4 place;
        Vec3 light;
    };
    class Piece;

    Workers workers;
    std::vector<std::pair<const Crowd::Batch*, int>> jobs;  // one for each instance
    std::vector<std::unique_ptr<Piece>> pieces;             // what the threads make; kept for its memory
    int used = 0;
    std::vector<uint8_t> clouds;
    int cloudSide = 0;
    int triangles = 0;
    Stream vertexStream{GL_ARRAY_BUFFER}, indexStream{GL_ELEMENT_ARRAY_BUFFER};
    GLuint vertexArray = 0;

    void Upload();
};
