in vec4 W, N, T;
flat in vec4 C;
flat in vec3 E;
out vec4 result;
uniform sampler2D picture;

void main()
{
    vec4 t = texture(picture, T.xy);
#ifdef CUT
    if (t.a * C.a < 0.5)
        discard;
#endif
    vec3 n = normalize(N.xyz);
    vec3 c = C.rgb * t.rgb * t.rgb;
    float sunny = max(dot(n, toSun.xyz), 0.0) * sunReaches(W.xyz, n * 0.05);
    vec3 light = mix(fromBelow.rgb, fromAbove.rgb, n.y * 0.5 + 0.5) * W.w + sun.rgb * (sunny * (0.5 + 0.5 * W.w)) + E;
#ifdef NIGHT
    light += lamps(W.xyz, n) * (0.5 + 0.5 * W.w);
#endif
#ifdef BLEND
    result = vec4(film(hazed(c * light, vec2(N.w, T.z))), t.a * C.a);
#else
    result = vec4(film(hazed(c * light, vec2(N.w, T.z))), 1.0);
#endif
}
