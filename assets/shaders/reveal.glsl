// A picture that opens with its own alpha: only what is above _Cutoff shows. At 1 nothing does.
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
    pixel = c.a > _Cutoff ? vec4(c.rgb / c.a, 1) * tint : vec4(0);
}
#endif
