// Pictures in the world: no light falls on them, but the fog covers them.
#pragma vertex flat
#pragma blend premultiplied
#pragma cull off
#pragma depth read
#pragma property color _TintColor 1 1 1 1
#pragma property float _Fog 1
#pragma property texture _MainTex
#include "light"

// Colour and fog are those of the last corner: one for the whole picture, and cheaper.
#ifdef VERTEX
flat out vec4 tint, mist;
out vec2 at;
void main() {
    tint = color * vec4(_TintColor.rgb * _TintColor.a, _TintColor.a);
    mist = fogAt(position);
    mist.a *= _Fog;
    tint.rgb *= 1. - mist.a;
    mist.rgb *= mist.a * tint.a;
    at = uv * _MainTexPlace.xy + _MainTexPlace.zw;
    gl_Position = viewProjection * vec4(position, 1);
}
#else
flat in vec4 tint, mist;
in vec2 at;
void main() {
    vec4 c = texture(_MainTex, at);
    pixel = vec4(c.rgb * tint.rgb + mist.rgb * c.a, c.a * tint.a);
}
#endif
