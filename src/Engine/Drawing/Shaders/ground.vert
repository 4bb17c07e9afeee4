out vec4 W;      // place, daylight
out vec4 T;      // haze, height of the normal
flat out vec4 C; // colour, sun
flat out vec3 M; // shares of asphalt, slabs and grass

void main()
{
    vec3 w = worldPlace();
    vec3 n = normalize(worldNormal());
    W = vec4(w, color.a);
    T = vec4(hazeAt(w), n.y, 0.0);
    vec3 c = color.rgb * ownColor.rgb;
    C = vec4(c * c, max(dot(n, toSun.xyz), 0.0));
    int cover = int(finish.w * 255.0 + 0.5);
    float share = finish.y > 0.0 ? finish.y : 1.0;
    M = vec3(cover == 1, cover == 2, cover == 3) * share;
    gl_Position = viewProjection * vec4(w, 1.0);
}
