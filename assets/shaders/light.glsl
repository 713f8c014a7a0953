// The light of the evening sun in three steps, and the fog. The same rule stands in src/engine/render/sunlight.cpp.
vec3 litBySun(vec3 c, vec3 normal) {
    float s = dot(normal, toSun.xyz);
    if (s > .52) return c * vec3(1.06, 1., .9) + vec3(.035, .02, 0);
    if (s > .08) return c * vec3(.8, .735, .78) + vec3(0, 0, .015);
    return c * vec3(.47, .4, .56) + vec3(.035, .015, .07);
}
vec3 glowOn(vec3 c, vec3 normal, vec3 at) {
    vec3 more = vec3(0);
    for (int i = 0; i < int(lightCount.x); ++i) {
        vec3 way = lightPlaces[i].xyz - at;
        float near = 1. - length(way) / lightPlaces[i].w;
        if (near > 0. && dot(way, normal) > 0.) more += lightColors[i].rgb * (near > .5 ? .2 : .08);  // steps here too
    }
    return c * more;
}
// The colour of the sky behind a point, and how much of it covers the point.
vec4 fogAt(vec3 at) {
    vec3 way = at - eye.xyz;
    float far = length(way);
    vec3 color = mix(fogColors[0].rgb, fogColors[1].rgb, clamp(dot(way / far, fogSide.xyz) + fogSide.w, 0., 1.));
    return vec4(color, clamp((far - fog.x) * fog.y, 0., fog.z));
}
