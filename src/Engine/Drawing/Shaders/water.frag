in vec4 W;
in vec3 T;
flat in vec3 C;
out vec4 result;

// Where one pixel holds several waves they are left out, and only make the surface rougher.
void wave(vec2 at, vec2 way, float size, float steep, float pixel, inout vec2 slope, inout float rough)
{
    float k = 6.2832 / size;
    float seen = clamp(1.5 - pixel * k * 0.5, 0.0, 1.0);
    slope += way * (cos(dot(at, way) * k + eye.w * sqrt(9.8 * k) * 0.6) * steep * seen);
    rough += steep * steep * (1.0 - seen);
}

void main()
{
    // The edge follows the shore more closely than the few triangles of the ground do.
    float ragged = sin(W.x * 1.9 + sin(W.z * 1.3)) * sin(W.z * 2.3 + sin(W.x * 0.9)) + 0.5 * sin(W.x * 5.7 + W.z * 4.1);
    float line = W.w + 0.02 * ragged + 0.015 * sin(eye.w * 0.8 + W.x * 0.11);
    if (line < 0.0)
        discard;

    vec3 v = eye.xyz - W.xyz;
    float far = length(v);
    v /= far;
    float pixel = far * up.w / max(v.y, 0.02);
    // Gusts: some patches are calmer than others, and no crest is quite straight.
    vec2 bent = W.xz + vec2(sin(W.z * 0.23 + eye.w * 0.11), sin(W.x * 0.19 - eye.w * 0.13)) * 1.3;
    float gust = 0.75 + 0.35 * sin(W.x * 0.031 + W.z * 0.017 + eye.w * 0.05) * sin(W.z * 0.043 - W.x * 0.012);
    vec2 slope = vec2(0.0);
    float rough = 0.0;
    wave(bent, vec2(0.80, 0.60), 6.1, 0.026, pixel, slope, rough);
    wave(bent, vec2(-0.28, 0.96), 3.7, 0.030, pixel, slope, rough);
    wave(bent, vec2(0.98, -0.20), 2.1, 0.034, pixel, slope, rough);
    wave(bent, vec2(0.45, 0.89), 1.17, 0.036, pixel, slope, rough);
    wave(bent, vec2(-0.71, 0.70), 0.63, 0.034, pixel, slope, rough);
    slope *= gust;
    vec3 n = normalize(vec3(-slope.x, 1.0, -slope.y));

    float reached = sunReaches(W.xyz, vec3(0.0, 0.05, 0.0));
    vec3 light = fromAbove.rgb + sun.rgb * (max(toSun.y, 0.0) * (0.3 + 0.7 * reached));
#ifdef NIGHT
    vec3 lit = lamps(W.xyz, vec3(0.0, 1.0, 0.0));
    light += lit;
#endif
    float depth = max(W.w, 0.0);
    vec3 c = mix(vec3(0.40, 0.34, 0.19), C, 1.0 - exp2(-depth * 3.2)) * light;

    float nv = max(dot(n, v), 0.0);
    float f = 1.0 - nv;
    float f2 = f * f;
    vec3 r = 2.0 * nv * n - v;
    // Rough water mirrors what stands higher.
    r.y = abs(r.y) + sqrt(rough) * 0.7 * gust;
    r = normalize(r);
    float hills = 0.075 + 0.022 * sin(r.x * 9.0 + r.z * 4.0) + 0.010 * sin(r.z * 31.0 - r.x * 17.0);
    vec3 shore = mix(light * vec3(0.060, 0.085, 0.035), haze.rgb, 0.22);
    vec3 around = mix(skyAt(r), shore, T.z * (1.0 - smoothstep(hills - 0.03, hills + 0.03, r.y)));
    c = mix(c, around, (0.03 + 0.90 * f2 * f2 * f) * smoothstep(0.0, 0.35, W.w));

    // Glitter, wider where single waves are too small to be seen.
    float s = max(dot(r, toSun.xyz), 0.0);
    s *= s;
    s *= s;
    s *= s;
    s *= s;
    float spot = s * s;
    spot *= spot;
    spot *= spot;
    spot *= spot;
    c += sun.rgb * (reached * (s * 0.10 + spot * 1.8));
#ifdef NIGHT
    c += lit * 0.05 * f;
    // Towns round a harbour lie in the water as columns of light, which the waves tear.
    float turn = atan(r.x, r.z) * 47.0;
    float lamp = fract(sin(floor(turn) * 12.9898) * 43758.5453);
    float column = (1.0 - smoothstep(0.0, 0.45, abs(fract(turn) - 0.5))) * step(0.4, lamp) * (1.0 - smoothstep(0.0, 0.06 + lamp * 0.20, r.y));
    c += mix(vec3(1.0, 0.60, 0.26), vec3(0.70, 0.82, 1.0), step(0.86, lamp)) * (column * f2 * 0.34 * (1.0 - T.z));
#endif

    // Two thin lines of foam: one where the water ends, one that comes and goes.
    float swell = 0.20 + 0.09 * sin(eye.w * 0.8 + W.x * 0.11 + W.z * 0.07);
    float foam = 1.0 - smoothstep(0.02, 0.07, line);
    foam = max(foam, (1.0 - smoothstep(0.015, 0.05, abs(line - swell))) * (0.45 + 0.3 * ragged));
    c = mix(c, light * 0.62, clamp(foam, 0.0, 1.0) * 0.75);
    result = vec4(film(hazed(c, T.xy)), 1.0);
}
