// A picture that opens with its own alpha: only what is above _Cutoff shows. At 1 nothing does.
#pragma vertex flat
#pragma blend premultiplied
#pragma cull off
#pragma depth read
#pragma property color _TintColor 1 1 1 1
#pragma property float _Cutoff 0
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
    vec4 c = texture(_MainTex, at);
    pixel = c.a > _Cutoff ? vec4(c.rgb / c.a, 1) * tint : vec4(0);
}
#endif
