in vec2 Q;
flat in vec4 S;
out vec4 result;

void main()
{
    vec2 d = max(abs(Q) - S.xy + S.z, 0.0);
    float a = clamp(1.0 - length(d) / S.z, 0.0, 1.0);
    result = vec4(0.01, 0.012, 0.02, a * a * (3.0 - 2.0 * a) * S.w);
}
