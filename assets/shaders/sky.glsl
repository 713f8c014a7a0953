// The sky: four colours by height above the horizon, the sun and its glow.
#pragma vertex screen
#pragma grid 20 12
#pragma passes 2
#pragma cull off
#pragma blend premultiplied
#pragma depth read
#pragma property color _Color0
#pragma property color _Color1
#pragma property color _Color2
#pragma property color _Color3
#pragma property vector _Heights
#pragma property vector _Sun
#pragma property color _SunColor
#pragma property vector _Glow

#if PASS == 0
// Colours are worked out at the corners of the grid and blend between them.
#ifdef VERTEX
out vec3 color;
void main() {
    vec3 way = normalize((rayCorner + rayAcross * corner.x + rayUp * corner.y).xyz);
    float h = way.y;
    vec3 c = h > _Heights.y ? mix(_Color1.rgb, _Color0.rgb, min(1., (h - _Heights.y) / (_Heights.x - _Heights.y)))
           : h > _Heights.z ? mix(_Color2.rgb, _Color1.rgb, (h - _Heights.z) / (_Heights.y - _Heights.z))
                            : mix(_Color3.rgb, _Color2.rgb, max(0., (h - _Heights.w) / (_Heights.z - _Heights.w)));
    float r = distance(way, _Sun.xyz) / _Glow.w;
    float glow = r < .35 ? mix(1., .42, r / .35) : r < .68 ? mix(.42, .12, (r - .35) / .33) : max(0., .12 * (1. - r) / .32);
    color = mix(c, mix(_SunColor.rgb, _Glow.rgb, min(1., r * 5.)), glow);
    gl_Position = vec4(corner * 2. - 1., 1, 1);
}
#else
in vec3 color;
void main() { pixel = vec4(color, 1); }
#endif

#else
// The sun itself: a small square of the same grid, far away, with a round edge.
#ifdef VERTEX
out vec2 at;
void main() {
    at = corner * 2. - 1.;
    vec3 across = normalize(cross(vec3(0, 1, 0), _Sun.xyz)), up = cross(_Sun.xyz, across);
    gl_Position = (viewProjection * vec4(_Sun.xyz + (across * at.x + up * at.y) * _Sun.w, 0)).xyww;
}
#else
in vec2 at;
void main() {
    float edge = fwidth(at.x);
    pixel = vec4(_SunColor.rgb, 1) * clamp((1. - length(at)) / edge, 0., 1.);
}
#endif
#endif
