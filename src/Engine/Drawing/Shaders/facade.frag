in vec4 W, T;
flat in vec4 C, M;
flat in float E;
out vec4 result;
uniform sampler2DArray pictures;

void main()
{
    vec3 n = M.xyz;
    vec4 t = texture(pictures, vec3(T.xy, C.a));
    float glass = t.a;
    vec3 a = t.rgb * t.rgb * mix(C.rgb, vec3(0.8), glass);
    float sunny = max(dot(n, toSun.xyz), 0.0);
    sunny *= sunReaches(W.xyz, n * 0.05);
    vec3 c = a * (mix(fromBelow.rgb, fromAbove.rgb, n.y * 0.5 + 0.5) * W.w + sun.rgb * sunny);
#ifndef NIGHT
    // Shops are lit by day, too: one sees it in the shade.
    c += a * vec3(1.15, 0.95, 0.70) * (glass * step(0.998, M.w));
#else
    c += a * lamps(W.xyz, n) * (0.5 + 0.5 * W.w);
#endif
    vec3 v = normalize(eye.xyz - W.xyz);
    float nv = dot(n, v);
    float f = 1.0 - max(nv, 0.0);
    f *= f;
    f *= f;
    float high = clamp((2.0 * nv * n.y - v.y) * 1.6 + 0.25, 0.0, 1.0);
    c = mix(c, mix(fromBelow.rgb * 0.5, horizon.rgb * 0.85, high), glass * (0.16 + 0.6 * f));
#ifdef NIGHT
    vec2 window = floor(T.xy * 2.0);
    float chance = fract(sin(window.x * 12.98 + window.y * 78.23 + M.w * 391.7) * 43758.5);
    float on = M.w > 0.998 ? 1.3 : step(0.60, chance) * (0.35 + 0.9 * fract(chance * 17.0));
    // Windows smaller than a pixel would sparkle: far away their light is even.
    vec2 small = fwidth(T.xy) * 2.0;
    on = mix(on, 0.33, smoothstep(0.35, 0.9, max(small.x, small.y)));
    vec3 lit = mix(vec3(1.0, 0.66, 0.30), vec3(0.85, 0.90, 1.0), step(0.93, chance));
    c += lit * (glass * on * sun.w) * (0.20 + 2.2 * a) + a * E;
#endif
    result = vec4(film(hazed(c, T.zw)), 1.0);
}
