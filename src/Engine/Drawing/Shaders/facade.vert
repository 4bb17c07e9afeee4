out vec4 W;      // place, daylight
out vec4 T;      // place in the picture, haze
flat out vec4 C; // colour, layer
flat out vec4 M; // normal, chance of the windows
flat out float E;

void main()
{
    vec3 w = worldPlace();
    W = vec4(w, color.a);
    T = vec4(spot, hazeAt(w));
    vec3 c = color.rgb * ownColor.rgb;
    C = vec4(c * c, floor(finish.w * 255.0 + 0.5));
    M = vec4(normalize(worldNormal()), finish.x);
    E = finish.z * intensity() * sun.w;
    gl_Position = viewProjection * vec4(w, 1.0);
}
