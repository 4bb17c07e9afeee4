out vec4 W; // place, daylight
out vec4 N; // normal, haze
flat out vec4 C; // colour, glow in the haze; 1 more for crowns, whose outline is made of leaves

void main()
{
    vec3 w = worldPlace();
    vec2 h = hazeAt(w);
    W = vec4(w, color.a);
    N = vec4(worldNormal(), h.x);
    vec3 c = color.rgb * ownColor.rgb;
    C = vec4(mix(c * c, c * c * tint.rgb * tint.rgb, finish.x), h.y + step(0.5, finish.x));
    gl_Position = viewProjection * vec4(w, 1.0);
}
