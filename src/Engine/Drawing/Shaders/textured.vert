uniform vec4 pictureFrame; // scale, offset
out vec4 W; // place, daylight
out vec4 N; // normal, haze
out vec4 T; // place in the picture, sun's share in the haze
flat out vec4 C;
flat out vec3 E;

void main()
{
    vec3 w = worldPlace();
    vec2 h = hazeAt(w);
    W = vec4(w, color.a);
    N = vec4(worldNormal(), h.x);
    T = vec4(spot * pictureFrame.xy + pictureFrame.zw, h.y, 0.0);
    vec4 c = vec4(color.rgb, 1.0) * ownColor;
    C = vec4(mix(c.rgb * c.rgb, c.rgb * c.rgb * tint.rgb * tint.rgb, finish.x), c.a);
    E = vec3(glowing() * 6.0);
    gl_Position = viewProjection * vec4(w, 1.0);
}
