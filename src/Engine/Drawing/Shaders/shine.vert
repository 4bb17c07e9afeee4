// The shine round a lamp; the mesh is a square of side 2.
out vec2 Q;
flat out vec3 C;

void main()
{
    Q = place.xz;
    C = tint.rgb * intensity();
    gl_Position = viewProjection * vec4(worldPlace(), 1.0);
}
