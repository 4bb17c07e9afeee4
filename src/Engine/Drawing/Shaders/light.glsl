#ifdef SHADOW
uniform sampler2DShadow shadowMap;

// Two squares lie side by side: a fine one round the camera, a large one for the rest. Both look along the sun, so that
// one follows from the other. off: leads out of the surface, or it would throw stripes onto itself.
vec3 shadowSpot(vec3 place, vec3 off)
{
    vec3 s = (toShadow * vec4(place + off * hall.w, 1.0)).xyz;
    vec2 edge = abs(s.xy - 0.5);
    vec2 f = s.xy * farShadow.x + farShadow.yz;
    vec2 end = abs(f - 0.5);
    bool near = max(edge.x, edge.y) < 0.49;
    // Beyond both there is sun.
    return vec3(near ? vec2(0.6 + s.x * 0.4, s.y * 0.66667) : vec2(f.x * 0.6, f.y), near || max(end.x, end.y) < 0.499 ? s.z : 0.0);
}

float sunReaches(vec3 place, vec3 off)
{
    return mix(1.0, texture(shadowMap, shadowSpot(place, off)), hall.z);
}

// Two looks, across both axes of the map: soft edges for large surfaces.
float sunReachesSoftly(vec3 place, vec3 off)
{
    vec3 s = shadowSpot(place, off);
    vec2 t = toSun.w * vec2(0.6, 1.0) * vec2(0.75, 0.6);
    return mix(1.0, (texture(shadowMap, s + vec3(t, 0.0)) + texture(shadowMap, s - vec3(t, 0.0))) * 0.5, hall.z);
}
#else
float sunReaches(vec3 place, vec3 off) { return 1.0; }
float sunReachesSoftly(vec3 place, vec3 off) { return 1.0; }
#endif

#ifdef NIGHT
uniform sampler2D lampLight;

vec3 beam(int i, vec3 place, vec3 n)
{
    vec3 d = place - beamPlace[i].xyz;
    vec3 f = beamAlong[i].xyz;
    float z = dot(d, f);
    // Flat above and wide to the sides, like the lamps of a car.
    float x = dot(d, normalize(vec3(f.z, 0.0, -f.x))) / max(z, 0.001) * beamPlace[i].w;
    float y = (d.y - f.y * z) / max(z, 0.001);
    float b = clamp(1.0 - x * x, 0.0, 1.0);
    b *= b * (1.0 - smoothstep(0.02, 0.09, y));
    float facing = max(dot(n, -normalize(d)), 0.0);
    return beamColor[i].rgb * (b * (0.22 + 0.78 * facing) * clamp(z * 0.13 - 0.1, 0.0, 1.0) * max(1.0 - z * z * 0.0008, 0.0)); // ends at 35 m
}

// All lamps of the town from one picture seen from above, and the two nearest beams.
vec3 lamps(vec3 place, vec3 n)
{
    vec3 l = texture(lampLight, (place.xz - lampMap.xy) * lampMap.z).rgb;
    l *= clamp(1.25 - (place.y - lampMap.w) * 0.105, 0.02, 1.0) * (0.62 + 0.38 * n.y);
    return l + beam(0, place, n) + beam(1, place, n);
}
#endif
