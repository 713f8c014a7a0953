// Pictures and colours without light, in the order in which they come: what the ui draws with.
#pragma vertex flat
#pragma blend premultiplied
#pragma cull off
#pragma depth off
#pragma property color _TintColor 1 1 1 1
#pragma property texture _MainTex
#include "picture"

#ifndef VERTEX
void main() { pixel = texture(_MainTex, at) * tint; }
#endif
