// The shine round a flame, a lantern or a spell: pale in its middle.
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
    float r = min(1., length(at)), inner = max(0., 1. - r / .3);
    float strength = .45 * min(1., (1. - r) / .7) + .45 * inner;
    pixel = vec4(mix(tint.rgb, vec3(tint.a), inner * .5), tint.a) * strength;
}
#endif
