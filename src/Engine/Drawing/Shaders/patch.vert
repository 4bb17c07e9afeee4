// A dark patch with soft edges; the mesh is a square of side 2.
out vec2 Q;
flat out vec4 S; // half the size, width of the edge, darkness

void main()
{
    vec2 size = vec2(length(vec3(rowX.x, rowY.x, rowZ.x)), length(vec3(rowX.z, rowY.z, rowZ.z)));
    S = vec4(size, max(lampsB.z * 2.55, 0.01), lampsB.w);
    Q = place.xz * size;
    gl_Position = viewProjection * vec4(worldPlace(), 1.0);
}
