// Pictures, lines and trails in the world: no light of their own, but the fog covers them.
#pragma vertex flat
#pragma blend premultiplied
#pragma cull off
#pragma depth read
#pragma property color _TintColor 1 1 1 1
#pragma property float _Fog 1
#pragma property texture _MainTex
#include "light"

#ifdef VERTEX
out vec4 tint, mist;
out vec2 at;
void main() {
    tint = color * vec4(_TintColor.rgb * _TintColor.a, _TintColor.a);
    mist = fogAt(position);
    mist.a *= _Fog;
    at = uv * _MainTexPlace.xy + _MainTexPlace.zw;
    gl_Position = viewProjection * vec4(position, 1);
}
#else
in vec4 tint, mist;
in vec2 at;
void main() {
    vec4 c = texture(_MainTex, at) * tint;
    pixel = vec4(mix(c.rgb, mist.rgb * c.a, mist.a), c.a);
}
#endif
