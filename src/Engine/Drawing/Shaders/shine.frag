in vec2 Q;
flat in vec3 C;
out vec4 result;

void main()
{
    float r = clamp(1.0 - dot(Q, Q), 0.0, 1.0);
    r *= r;
    result = vec4(C * (r * r * 0.55 + r * r * r * r * r * r * 0.9), 0.0);
}
