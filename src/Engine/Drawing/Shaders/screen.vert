// One triangle over the whole picture.
out vec2 T;

void main()
{
    vec2 q = vec2((gl_VertexID & 1) * 4 - 1, (gl_VertexID >> 1) * 4 - 1);
    T = q * 0.5 + 0.5;
    gl_Position = vec4(q, 0.0, 1.0);
}
