// Slowed time: what isn't bright loses its warmth and some of its light; flames, eyes and magic stay. _Parameter: how much of it.
#pragma vertex screen
#pragma depth off
#pragma cull off
#pragma property float _Parameter 1
#pragma property texture _MainTex

void main() {
    vec3 c = texture(_MainTex, uv).rgb;
    float light = dot(c, vec3(.3, .59, .11));
    float much = _Parameter * clamp((.88 - light) / .26, 0., 1.);
    pixel = vec4(mix(c, light * vec3(.55, .95, 1.3), .4 * much) * (1. - .08 * much), 1);
}
