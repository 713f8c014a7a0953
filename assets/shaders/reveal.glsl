// A picture that opens with its own alpha: only what is above _Cutoff shows, with a soft edge. At 1 nothing does.
#pragma vertex flat
#pragma blend premultiplied
#pragma cull off
#pragma depth read
#pragma property color _TintColor 1 1 1 1
#pragma property float _Cutoff 0
#pragma property texture _MainTex
#include "picture"

#ifndef VERTEX
void main() {
    vec4 c = texture(_MainTex, at);
    float shown = clamp((c.a - _Cutoff) * 8., 0., 1.);
    pixel = shown > 0. ? vec4(c.rgb / c.a, 1) * tint * shown : vec4(0);
}
#endif
