// The last pass over a picture: smooth edges, a little vignette and colour.
in vec2 T;
out vec4 result;
uniform sampler2D picture;
uniform sampler2D shine;  // bloom; cover: shafts of the sun
uniform sampler2D soft;   // the same picture, blurred
uniform sampler2D depths;
uniform vec4 pixel; // width and height of one; w: 1 keeps the cover
uniform vec4 lens;  // two values of the projection that turn depth into metres
uniform vec4 sunlight;

float bright(vec3 c)
{
    return dot(c, vec3(0.3, 0.59, 0.11));
}

void main()
{
    ivec2 at = ivec2(T / pixel.xy);
#ifdef ENLARGED
    vec4 middle = texture(picture, T);
#else
    vec4 middle = texelFetch(picture, at, 0);
#endif
    vec3 m = middle.rgb;
    vec3 c = m;
#ifdef SMOOTH
    vec3 ta = texelFetch(picture, at + ivec2(-1, -1), 0).rgb;
    vec3 tb = texelFetch(picture, at + ivec2(1, -1), 0).rgb;
    vec3 td = texelFetch(picture, at + ivec2(-1, 1), 0).rgb;
    vec3 te = texelFetch(picture, at + ivec2(1, 1), 0).rgb;
    float a = bright(ta);
    float b = bright(tb);
    float d = bright(td);
    float e = bright(te);
    float k = bright(m);
    float low = min(k, min(min(a, b), min(d, e)));
    float high = max(k, max(max(a, b), max(d, e)));
    // Along the edge, in pixels.
    vec2 g = vec2((d + e) - (a + b), (a + d) - (b + e));
    g = clamp(g / (min(abs(g.x), abs(g.y)) + max((a + b + d + e) * 0.03, 0.008)) * 0.2, -1.2, 1.2);
#ifdef ENLARGED
    c = 0.5 * (texture(picture, T - g * pixel.xy).rgb + texture(picture, T + g * pixel.xy).rgb);
#else
    // The same two looks, put together from whole pixels: a driver without a card takes a third less time for it.
    vec2 s = min(abs(g), 1.0);
    vec3 sides = texelFetch(picture, at + ivec2(-1, 0), 0).rgb + texelFetch(picture, at + ivec2(1, 0), 0).rgb;
    vec3 ends = texelFetch(picture, at + ivec2(0, -1), 0).rgb + texelFetch(picture, at + ivec2(0, 1), 0).rgb;
    vec3 corners = g.x * g.y > 0.0 ? ta + te : tb + td;
    c = m * ((1.0 - s.x) * (1.0 - s.y))
        + 0.5 * (sides * (s.x * (1.0 - s.y)) + ends * ((1.0 - s.x) * s.y) + corners * (s.x * s.y));
#endif
    if (high - low < 0.05)
        c = m;
#endif
#ifdef FOCUS
    // Sharp is what stands in the middle of the picture.
    float here = lens.y / (texture(depths, T).r * 2.0 - 1.0 - lens.x);
    float sharp = min(lens.y / (texture(depths, vec2(0.5, 0.42)).r * 2.0 - 1.0 - lens.x), 60.0);
    c = mix(c, texture(soft, T).rgb, clamp(abs(here - sharp) / max(here, 0.1) * 1.6 - 0.35, 0.0, 1.0));
#endif
#ifdef SHINE
    vec4 added = texture(shine, T);
    added.rgb += sunlight.rgb * added.a;
    c += added.rgb * (1.0 - c);
#endif
#ifdef GRADE
    vec2 q = T - 0.5;
    c *= 1.03 - 0.42 * dot(q, q);
    c = mix(vec3(bright(c)), c, 1.08);
#endif
    result = vec4(c, pixel.w > 0.5 ? min(middle.a * 2.0, 1.0) : 1.0);
}
