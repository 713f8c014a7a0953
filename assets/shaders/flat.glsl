// Pictures and colours without light, in the order in which they come: what the ui draws with.
#pragma vertex flat
#pragma blend premultiplied
#pragma cull off
#pragma depth off
#pragma property color _TintColor 1 1 1 1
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
void main() { pixel = texture(_MainTex, at) * tint; }
#endif
