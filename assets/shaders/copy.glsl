// A texture as it is.
#pragma vertex screen
#pragma depth off
#pragma cull off
#pragma property texture _MainTex

void main() { pixel = texture(_MainTex, uv); }
