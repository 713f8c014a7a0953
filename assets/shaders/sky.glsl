// The sky: four colours by height above the horizon, then the sun with its glow.
#pragma vertex screen
#pragma grid 4 16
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
#ifdef VERTEX
out vec3 color;
void main() {
    float h = normalize((rayCorner + rayAcross * corner.x + rayUp * corner.y).xyz).y;
    color = h > _Heights.y ? mix(_Color1.rgb, _Color0.rgb, min(1., (h - _Heights.y) / (_Heights.x - _Heights.y)))
          : h > _Heights.z ? mix(_Color2.rgb, _Color1.rgb, (h - _Heights.z) / (_Heights.y - _Heights.z))
                           : mix(_Color3.rgb, _Color2.rgb, max(0., (h - _Heights.w) / (_Heights.z - _Heights.w)));
    gl_Position = vec4(corner * 2. - 1., 1, 1);
}
#else
in vec3 color;
void main() { pixel = vec4(color, 1); }
#endif

#else
#ifdef VERTEX
out vec2 at;  // 1 at the edge of the glow
void main() {
    at = corner * 2. - 1.;
    // It lies in the plane of the picture: so it is round wherever it stands.
    vec3 off = normalize(rayAcross.xyz) * at.x + normalize(rayUp.xyz) * at.y;
    gl_Position = (viewProjection * vec4(_Sun.xyz + off * _Glow.w, 0)).xyww;
}
#else
in vec2 at;
void main() {
    float r = length(at), edge = _Sun.w / _Glow.w;
    float glow = r < .35 ? mix(1., .42, r / .35) : r < .68 ? mix(.42, .12, (r - .35) / .33) : max(0., .12 * (1. - r) / .32);
    vec3 c = mix(_SunColor.rgb, _Glow.rgb, min(1., r * 5.));
    float sun = clamp((edge - r) / fwidth(r) + .5, 0., 1.);
    pixel = vec4(mix(c * glow, _SunColor.rgb, sun), max(glow, sun));
}
#endif
#endif
