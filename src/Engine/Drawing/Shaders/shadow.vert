void main()
{
    gl_Position = viewProjection * vec4(worldPlace(), 1.0);
}
