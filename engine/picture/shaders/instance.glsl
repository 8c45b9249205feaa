// One corner of one instance: bones from the model's pose picture, then the instance's own matrix.
layout(location = 0) in vec3 vertexPlace;
layout(location = 1) in vec3 vertexNormal;
layout(location = 2) in vec4 vertexColor;    // square root of linear light; alpha: shade
layout(location = 3) in vec2 vertexSurface;  // glow, gloss
layout(location = 4) in vec4 vertexBones;
layout(location = 5) in vec4 vertexWeights;
layout(location = 6) in vec4 matrixX;
layout(location = 7) in vec4 matrixY;
layout(location = 8) in vec4 matrixZ;
layout(location = 9) in vec3 pose;           // two rows of the pose picture and the blend between them

#ifdef BONES
uniform highp sampler2D poses;

void AddBone(inout vec4 x, inout vec4 y, inout vec4 z, float bone, float row, float weight) {
    ivec2 at = ivec2(int(bone) * 3, int(row));
    x += texelFetch(poses, at, 0) * weight;
    y += texelFetch(poses, at + ivec2(1, 0), 0) * weight;
    z += texelFetch(poses, at + ivec2(2, 0), 0) * weight;
}
#endif

void PlaceVertex(out vec3 place, out vec3 normal) {
    vec4 at = vec4(vertexPlace, 1);
    normal = vertexNormal;
#ifdef BONES
    vec4 x = vec4(0), y = vec4(0), z = vec4(0);
    vec4 now = vertexWeights * (1.0 - pose.z), next = vertexWeights * pose.z;
    for (int i = 0; i < BONES; i++) {
        AddBone(x, y, z, vertexBones[i], pose.x, now[i]);
        AddBone(x, y, z, vertexBones[i], pose.y, next[i]);
    }
    at = vec4(dot(x, at), dot(y, at), dot(z, at), 1);
    normal = vec3(dot(x.xyz, normal), dot(y.xyz, normal), dot(z.xyz, normal));
#endif
    place = vec3(dot(matrixX, at), dot(matrixY, at), dot(matrixZ, at));
    normal = normalize(vec3(dot(matrixX.xyz, normal), dot(matrixY.xyz, normal), dot(matrixZ.xyz, normal)));
}
