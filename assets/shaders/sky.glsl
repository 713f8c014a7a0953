// The sky: four colours by height above the horizon, the sun and its glow.
#pragma vertex screen
#pragma cull off
#pragma depth read
#pragma property color _Color0
#pragma property color _Color1
#pragma property color _Color2
#pragma property color _Color3
#pragma property vector _Heights
#pragma property vector _Sun
#pragma property color _SunColor
#pragma property vector _Glow

#ifdef VERTEX
out vec3 ray;
void main() {
    ray = (rayCorner + rayAcross * corner.x + rayUp * corner.y).xyz;
    gl_Position = vec4(corner * 2. - 1., 1, 1);
}
#else
in vec3 ray;
void main() {
    vec3 way = normalize(ray);
    float h = way.y;
    vec3 c = h > _Heights.y ? mix(_Color1.rgb, _Color0.rgb, min(1., (h - _Heights.y) / (_Heights.x - _Heights.y)))
           : h > _Heights.z ? mix(_Color2.rgb, _Color1.rgb, (h - _Heights.z) / (_Heights.y - _Heights.z))
                            : mix(_Color3.rgb, _Color2.rgb, max(0., (h - _Heights.w) / (_Heights.z - _Heights.w)));
    float off = length(way - _Sun.xyz), r = off / _Glow.w;
    float glow = r < .35 ? mix(1., .42, r / .35) : r < .68 ? mix(.42, .12, (r - .35) / .33) : max(0., .12 * (1. - r) / .32);
    c = mix(c, mix(_SunColor.rgb, _Glow.rgb, min(1., r * 5.)), glow);
    pixel = vec4(off < _Sun.w ? _SunColor.rgb : c, 1);
}
#endif
