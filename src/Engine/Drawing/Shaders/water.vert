out vec4 W;      // place, metres to the ground
out vec3 T;      // haze, the sun's share in it, shore in the mirror
flat out vec3 C;

void main()
{
    vec3 w = worldPlace();
    W = vec4(w, color.a * 3.0 - 1.0);
    T = vec3(hazeAt(w), finish.x);
    C = color.rgb * color.rgb;
    gl_Position = viewProjection * vec4(w, 1.0);
}
