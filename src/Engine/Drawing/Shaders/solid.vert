out vec4 W;      // place, daylight; below 0 in a cabin
out vec4 N;      // normal, haze
flat out vec4 C; // colour, gloss
flat out vec4 E; // light it gives; w: the sun's share in the haze
#ifdef LETTERS
out vec2 T; // place in the picture of all letters
#endif
#if defined(BLEND) || defined(LETTERS)
flat out float A;
#endif

void main()
{
    vec3 w = worldPlace();
    vec2 h = hazeAt(w);
    W = vec4(w, (int(finish.w * 255.0 + 0.5) & 64) != 0 ? -color.a : color.a);
    N = vec4(worldNormal(), h.x);
    vec3 own = ownColor.rgb * ownColor.rgb;
    vec3 c = color.rgb * color.rgb;
    vec3 painted = tint.rgb * tint.rgb * (c * 2.8);
    C = vec4(mix(c, painted, finish.x) * own, finish.y);
    E = vec4(c * own * (glowing() * 6.0), h.y);
#ifdef LETTERS
    T = spot;
#endif
#if defined(BLEND) || defined(LETTERS)
    A = ownColor.a;
#endif
    gl_Position = viewProjection * vec4(w, 1.0);
}
