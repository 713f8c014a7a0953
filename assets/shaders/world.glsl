// Everything solid: flat faces in the light of the sun. _Level: 1 as it is, -1 frozen through; the ice climbs from the
// feet, face by face. _Sway: by how much of its height a thing bends in the wind. _Outline: above 0 the faces at its rim
// shine in _OutlineColor, as of somebody who is selected.
#pragma instance color _TintColor 1 1 1 1
#pragma instance float _Level 1
#pragma property float _Sway 0
#pragma property float _Outline 0
#pragma property color _OutlineColor 1 1 1 1
#include "light"

#ifdef VERTEX
flat out vec3 face;
void main() {
    standInWorld();
    if (_Sway > 0.) {
        float gust = wind.w * 1.7 - dot(worldPosition, wind.xyz) * .3;
        worldPosition += wind.xyz * (_Sway * max(0., worldPosition.y) * (sin(gust) + .5 * sin(gust * 2.7)));
    }
    vec3 c = color.rgb * _TintColor.rgb;
    if (_Level < 1.) {
        float ragged = fract(dot(normal, vec3(12.9, 78.2, 37.7))) * .3;
        if (climbed * .7 + ragged < .5 - .51 * _Level) c = mix(vec3(dot(c, vec3(.3, .59, .11))), vec3(.57, .88, 1.06), .75);
    }
    if (boneAndPlain.y == 0u) c = litBySun(c, worldNormal) + glowOn(c, worldNormal, worldPosition);
    if (_Outline > 0. && dot(worldNormal, normalize(eye.xyz - worldPosition)) < .3 + _Outline) c = _OutlineColor.rgb;
    vec4 mist = fogAt(worldPosition);
    face = mix(c, mist.rgb, mist.a);
    gl_Position = viewProjection * vec4(worldPosition, 1);
}
#else
flat in vec3 face;
void main() { pixel = vec4(face, 1); }
#endif
