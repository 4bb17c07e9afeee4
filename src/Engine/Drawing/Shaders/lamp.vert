// Lamps and beams, painted from above into the picture that lights the town. Two numbers of the copy choose the kind.
out vec2 Q;
flat out vec4 C; // light; w: 1 for a beam

void main()
{
    vec3 w = worldPlace();
    Q = place.xz;
    C = vec4(tint.rgb * intensity(), lampsB.w);
    gl_Position = vec4((w.xz - lampMap.xy) * lampMap.z * 2.0 - 1.0, 0.0, 1.0);
}
