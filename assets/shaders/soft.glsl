// A soft round patch: full in its middle, _Bend.y of that at _Bend.x of its radius, nothing at the edge.
#ifdef VERTEX
out vec4 tint;
out vec2 at;
void main() {
    tint = color;
    at = uv;
    gl_Position = viewProjection * vec4(position, 1);
}
#else
in vec4 tint;
in vec2 at;
void main() {
    float r = min(1., length(at));
    float strength = r < _Bend.x ? mix(1., _Bend.y, r / _Bend.x) : _Bend.y * (1. - r) / (1. - _Bend.x);
    pixel = tint * strength;
}
#endif
