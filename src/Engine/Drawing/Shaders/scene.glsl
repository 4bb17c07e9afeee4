// Values that all shaders of one picture share. The order is that of SceneValues.
layout(std140) uniform Scene
{
    mat4 viewProjection;
    mat4 toShadow;      // world to the near square of the sun's shadow map, 0 to 1
    vec4 eye;           // w: seconds, for what moves by itself
    vec4 right;         // of the camera; w: width of one pixel of the picture, in parts
    vec4 up;            // w: height of one pixel
    vec4 toSun;         // w: size of one texel of the shadow map
    vec4 sun;           // w: town lights, 0 to 1
    vec4 zenith;        // w: clouds, 0 to 1
    vec4 horizon;       // w: wetness of the ground, 0 to 1
    vec4 fromAbove;     // w: metres without haze
    vec4 fromBelow;     // w: density of the haze
    vec4 haze;          // w: exposure
    vec4 sunGlow;       // w: 1 with a mirror picture of the world, else 0
    vec4 lampMap;       // x and z of its corner, 1 / its size, height of the ground
    vec4 farShadow;     // from the near square to the far one: factor, then x and y to add; w: metres in which crowns thin out
    vec4 beamPlace[2];  // w: 1 / tangent of half the opening
    vec4 beamAlong[2];
    vec4 beamColor[2];
    vec4 hall;          // height of the ceiling, light of its lamps; strength of the sun's shadows, and how far they begin below surfaces
};

vec3 skyAt(vec3 d)
{
    float k = 1.0 - max(d.y, 0.0);
    k *= k;
    k *= k;
    float s = max(dot(d, toSun.xyz), 0.0);
    s *= s;
    s *= s;
    s *= s;
    return mix(zenith.rgb, horizon.rgb, k) + sunGlow.rgb * (s * s * 0.5 * k + s * 0.14);
}

// x: share of haze, y: share of the sun's glow in it. Cheap enough for every corner, too dear for every pixel.
vec2 hazeAt(vec3 place)
{
    vec3 d = place - eye.xyz;
    float far = length(d);
    float s = max(dot(d, toSun.xyz) / max(far, 0.001), 0.0);
    s *= s;
    return vec2(1.0 - exp2(-max(far - fromAbove.w, 0.0) * fromBelow.w), s * s * 0.35);
}

vec3 hazed(vec3 c, vec2 h)
{
    return mix(c, haze.rgb + sunGlow.rgb * h.y, h.x);
}

// A film curve; the step from linear light to screen values is part of it.
vec3 film(vec3 c)
{
    c = max(c * haze.w - 0.002, 0.0);
    return (c * (6.2 * c + 0.5)) / (c * (6.2 * c + 1.7) + 0.06) * 1.05;
}
