// A picture of the ui in one tone: in grey, or as a shape in the colour of its image. _Tone: the tone, and how much of the picture's
// own light is left in it.
#pragma vertex flat
#pragma blend premultiplied
#pragma cull off
#pragma depth off
#pragma property color _TintColor 1 1 1 1
#pragma property vector _Tone 0 0 0 1
#pragma property texture _MainTex

#ifdef VERTEX
out vec4 tint;
out vec2 at;
void main() {
    tint = color * vec4(_TintColor.rgb * _TintColor.a, _TintColor.a);
    at = uv * _MainTexPlace.xy + _MainTexPlace.zw;
    gl_Position = viewProjection * vec4(position, 1);
}
#else
in vec4 tint;
in vec2 at;
void main() {
    vec4 own = texture(_MainTex, at);
    vec3 tone = mix(_Tone.rgb * own.a, vec3(dot(own.rgb, vec3(.3, .59, .11))), _Tone.a);
    pixel = vec4(tone, own.a) * tint;
}
#endif
