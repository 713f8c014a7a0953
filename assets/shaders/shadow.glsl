// The shadow under a figure: a soft round patch.
#pragma vertex flat
#pragma blend premultiplied
#pragma cull off
#pragma depth read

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
    pixel = tint * (r < .6 ? 1. - .5 * r : 1.75 * (1. - r));
}
#endif
