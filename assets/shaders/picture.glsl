// What shaders of flat pictures share: where their corners lie, and the tint and the place in the picture that each pixel gets.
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
#endif
