uniform vec4 silhouette;
out vec4 color;

void main() {
    color = silhouette;
}
