// Lines and trails: like a sprite, but their edges are softened here, since most machines draw them without help.
#pragma vertex flat
#pragma blend premultiplied
#pragma cull off
#pragma depth read
#pragma property color _TintColor 1 1 1 1
#pragma property texture _MainTex
#include "light"

#ifdef VERTEX
out vec4 tint, mist;
out vec2 at;
out float across;
void main() {
    tint = color * vec4(_TintColor.rgb * _TintColor.a, _TintColor.a);
    mist = fogAt(position);
    at = uv * _MainTexPlace.xy + _MainTexPlace.zw;
    across = uv.y;
    gl_Position = viewProjection * vec4(position, 1);
}
#else
in vec4 tint, mist;
in vec2 at;
in float across;
void main() {
    float pixels = min(across, 1. - across) / fwidth(across);
    vec4 c = texture(_MainTex, at) * tint * min(1., pixels);
    pixel = vec4(mix(c.rgb, mist.rgb * c.a, mist.a), c.a);
}
#endif
