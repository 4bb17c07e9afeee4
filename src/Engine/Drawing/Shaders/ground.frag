in vec4 W, T;
flat in vec4 C;
flat in vec3 M;
out vec4 result;
uniform sampler2D picture;
uniform sampler2D mirrored;

void main()
{
    vec4 detail = texture(picture, W.xz * 0.125);
    float grain = dot(detail.rgb, M) + (1.0 - M.r - M.g - M.b) * 0.5;
    vec3 a = C.rgb * (grain * 1.5 + 0.25);
    float daylight = W.w;
#ifdef WET
    float wet = horizon.w;
    a *= 1.0 - 0.5 * wet;
#endif
    float sunny = C.w * sunReachesSoftly(W.xyz, vec3(0.0, 0.05, 0.0));
    vec3 c = a * (fromAbove.rgb * daylight + sun.rgb * (sunny * (0.4 + 0.6 * daylight)));
#ifdef NIGHT
    c += a * lamps(W.xyz, vec3(0.0, T.z, 0.0));
#endif
#ifdef WET
    vec3 v = normalize(eye.xyz - W.xyz);
    float f = 1.0 - max(v.y, 0.0);
    f *= f;
    f *= f;
    float puddle = smoothstep(0.53, 0.64, detail.a + (grain - 0.5) * 0.12 - (1.0 - wet) * 0.2) * step(M.b, 0.1) * step(0.9, T.z);
#ifdef INDOORS
    float polished = step(M.r + M.g + M.b, 0.01);
    puddle = mix(puddle, 0.62, polished);
#endif
    vec2 at = gl_FragCoord.xy * vec2(right.w, up.w);
    vec2 shift = (detail.rb - 0.5) * (1.0 - puddle * 0.85) * vec2(0.020, 0.075);
#ifdef INDOORS
    shift *= 1.0 - 0.93 * polished;
#endif
    vec3 r = texture(mirrored, at + shift).rgb;
    r = mix((r + texture(mirrored, at + shift + vec2(0.0, 0.035)).rgb + texture(mirrored, at + shift - vec2(0.0, 0.03)).rgb) * 0.333, r, puddle);
    // The mirror picture holds screen values; this takes them back to light, roughly.
    r *= r * 1.25;
    c = mix(c, r, mix(0.06 + 0.28 * f, 0.13 + 0.68 * f, puddle) * (1.0 - M.b * 0.8 - M.g * 0.35) * wet * sunGlow.w);
#endif
    result = vec4(film(hazed(c, T.xy)), 1.0);
}
