// A picture of the ui in one tone: in grey, or as a shape in the colour of its image. _Tone: the tone, and how much of the picture's
// own light is left in it.
#pragma vertex flat
#pragma blend premultiplied
#pragma cull off
#pragma depth off
#pragma property color _TintColor 1 1 1 1
#pragma property vector _Tone 0 0 0 1
#pragma property texture _MainTex
#include "picture"

#ifndef VERTEX
void main() {
    vec4 own = texture(_MainTex, at);
    vec3 tone = mix(_Tone.rgb * own.a, vec3(dot(own.rgb, vec3(.3, .59, .11))), _Tone.a);
    pixel = vec4(tone, own.a) * tint;
}
#endif
