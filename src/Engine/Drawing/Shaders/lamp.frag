in vec2 Q;
flat in vec4 C;
out vec4 result;

void main()
{
    float light;
    if (C.w > 0.5)
    {
        float along = Q.y * 0.5 + 0.5;
        float x = clamp(1.0 - abs(Q.x) / (0.30 + 0.70 * along), 0.0, 1.0);
        light = x * x * (3.0 - 2.0 * x) * smoothstep(0.0, 0.12, along) * (1.0 - along) * (1.0 - along);
    }
    else
    {
        // 17 m are the reach of a street lamp.
        float d = dot(Q, Q) * 289.0;
        float r = 1.0 / (1.0 + d / 15.0);
        light = r * r * clamp(1.2 * (1.0 - dot(Q, Q)), 0.0, 1.0);
    }
    result = vec4(C.rgb * light, 0.0);
}
