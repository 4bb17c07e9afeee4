in vec4 W, N;
flat in vec4 C, E;
#if defined(BLEND) || defined(LETTERS)
flat in float A;
#endif
#ifdef LETTERS
in vec2 T;
uniform sampler2D letters;

// Share of a pixel that a letter covers: four looks into a copy of the picture that alone would be too sharp. Where the picture is
// enlarged, its soft edges stay as narrow as a pixel.
float inked()
{
    vec2 x = dFdx(T);
    vec2 y = dFdy(T);
    vec2 p = 0.125 * x + 0.375 * y;
    vec2 q = 0.375 * x - 0.125 * y;
    float ink = 0.25 * (texture(letters, T + p, -1.0).a + texture(letters, T - p, -1.0).a
        + texture(letters, T + q, -1.0).a + texture(letters, T - q, -1.0).a);
    vec2 size = vec2(textureSize(letters, 0));
    return clamp((ink - 0.5) / min(max(length(x * size), length(y * size)), 1.0) + 0.5, 0.0, 1.0);
}
#endif
out vec4 result;

#ifdef INDOORS
// What paint mirrors in a hall: long lamps under a dark ceiling, and walls that grow darker towards it. The lamps hang where the hall
// has them, so that they glide over a turning car.
vec3 aroundAt(vec3 r)
{
    vec3 light = (fromAbove.rgb + fromBelow.rgb) * 0.5;
    vec3 wall = light * vec3(0.62, 0.55, 0.50) * (1.0 - 0.55 * smoothstep(0.0, 0.5, r.y));
    vec3 around = mix(light * vec3(0.16, 0.15, 0.15), wall, smoothstep(-0.50, 0.16, r.y));
    float up = max(r.y, 0.05);
    vec2 at = W.xz + r.xz * ((hall.x - W.y) / up);
    vec2 lamp = abs(fract(at / vec2(6.0, 3.2)) - 0.5) * vec2(6.0, 3.2);
    // Where the mirror is bent so much that a pixel sees several lamps, it sees their mean.
    vec2 pixel = fwidth(at);
    vec2 soft = 0.16 + 0.08 / up + pixel;
    vec2 inside = 1.0 - smoothstep(vec2(2.5, 0.3) - soft, vec2(2.5, 0.3) + soft, lamp);
    inside = mix(inside, vec2(0.83, 0.19), smoothstep(vec2(1.5, 0.8), vec2(6.0, 3.2), pixel));
    return around + vec3(1.0, 0.90, 0.74) * (hall.y * inside.x * inside.y * smoothstep(0.10, 0.35, r.y));
}
#else
// What paint mirrors: the sky, a row of houses, the road. The skyline is what makes paint look like paint.
vec3 aroundAt(vec3 r)
{
    vec3 sky = skyAt(r);
    float roofs = 0.06 + 0.20 * abs(fract(r.x * 1.9 + r.z * 1.3) - 0.5);
    // Softly, or the skyline would part a door into two colours.
    float above = smoothstep(roofs - 0.06, roofs + 0.17, r.y);
    float ground = smoothstep(-0.26, 0.06, r.y);
    vec3 houses = (fromAbove.rgb + sun.rgb * 0.22) * vec3(0.30, 0.27, 0.24);
    vec3 road = (fromAbove.rgb + sun.rgb * 0.55) * vec3(0.10, 0.10, 0.105);
#ifdef NIGHT
    float windows = smoothstep(0.30, 0.95, sin(r.x * 13.0 + r.y * 5.0) * sin(r.z * 11.0 - r.y * 23.0));
    houses += vec3(0.30, 0.186, 0.084) * (windows * sun.w);
    road += vec3(0.045, 0.037, 0.03) * sun.w;
#endif
    return mix(mix(road, houses, ground), sky, above);
}
#endif

void main()
{
    vec3 n = normalize(N.xyz);
    float daylight = abs(W.w);
    bool inside = W.w < 0.0;
#ifdef MATTE
    float sunny = inside ? 0.0 : max(dot(n, toSun.xyz), 0.0) * sunReachesSoftly(W.xyz, n * 0.05);
    vec3 c = C.rgb * (mix(fromBelow.rgb, fromAbove.rgb, n.y * 0.5 + 0.5) * daylight + sun.rgb * (sunny * (0.5 + 0.5 * daylight)));
#ifdef NIGHT
    c += C.rgb * lamps(W.xyz, vec3(n.x, max(n.y, -0.2) * 0.5 + 0.3, n.z)) * (inside ? 0.16 : 0.85);
#endif
#else
    float facing = max(dot(n, toSun.xyz), 0.0);
    // Where the sun only grazes the paint, each fold would throw dots onto it.
    float reached = inside ? 0.0 : sunReaches(W.xyz, n * (0.15 - 0.12 * min(facing * 2.0, 1.0)));
    float sunny = facing * reached;
    vec3 c = C.rgb * (mix(fromBelow.rgb, fromAbove.rgb, n.y * 0.5 + 0.5) * daylight + sun.rgb * sunny);
#ifdef NIGHT
    vec3 lit = lamps(W.xyz, n) * (inside ? 0.16 : 0.75);
    c += C.rgb * lit * (0.4 + 0.6 * daylight);
#endif
    vec3 v = normalize(eye.xyz - W.xyz);
    float nv = dot(n, v);
    float f = 1.0 - max(nv, 0.0);
    f *= f;
    f *= f;
    vec3 r = 2.0 * nv * n - v;
    vec3 around = aroundAt(r);
    // Coloured paint tints what it mirrors; else a red roof looks pink.
    float strongest = max(max(C.r, C.g), C.b);
    around *= mix(vec3(1.0), C.rgb / (strongest + 0.001), 0.42 * min(strongest * 6.0, 1.0));
    float mirroring = C.a * (0.11 + 0.65 * f);
    c = mix(c, around * (0.35 + 0.65 * daylight), mirroring);

    float s = max(dot(r, toSun.xyz), 0.0);
    s *= s;
    s *= s;
    s *= s;
    float spot = s * s;
    spot *= spot;
    spot *= spot;
    spot *= spot;
    spot *= spot;
    c += sun.rgb * (reached * C.a * (s * 0.07 + spot * 2.6));
#ifdef NIGHT
    float top = max(r.y, 0.0);
    top *= top;
    top *= top;
    top *= top;
    c += lit * (C.a * top * top * 0.10);
#endif
#endif
    c = film(hazed(c + E.rgb, vec2(N.w, E.w)));
#ifdef BLEND
    // What a pane mirrors hides what lies behind it.
    result = vec4(c, A > 0.0 ? clamp(A + mirroring * 1.1, 0.0, 1.0) : 0.0);
#elif defined(LETTERS)
    result = vec4(c, A * inked());
#else
    result = vec4(c, 1.0);
#endif
}
