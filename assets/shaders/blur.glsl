// Blurs a picture: pass 0 makes it smaller, pass 1 blurs up and down, pass 2 to the sides. _Parameter.x is how far
// apart the samples lie, in pixels.
#pragma vertex screen
#pragma depth off
#pragma cull off
#pragma passes 3
#pragma property vector _Parameter 1 -1 0 0
#pragma property texture _MainTex

void main() {
    vec2 one = _Parameter.x / vec2(textureSize(_MainTex, 0));
#if PASS == 0
    one *= .25;
    pixel = (texture(_MainTex, uv + one) + texture(_MainTex, uv - one) +
             texture(_MainTex, uv + vec2(one.x, -one.y)) + texture(_MainTex, uv + vec2(-one.x, one.y))) * .25;
#else
    vec2 way = one * (PASS == 1 ? vec2(0, 1) : vec2(1, 0));
    pixel = texture(_MainTex, uv) * .25 +
            (texture(_MainTex, uv + way) + texture(_MainTex, uv - way)) * .2 +
            (texture(_MainTex, uv + way * 2.) + texture(_MainTex, uv - way * 2.)) * .12 +
            (texture(_MainTex, uv + way * 3.) + texture(_MainTex, uv - way * 3.)) * .055;
#endif
}
