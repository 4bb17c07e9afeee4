in vec3 Q;
out vec4 result;
uniform vec4 look;

void main()
{
    float rim = 1.0 - abs(abs(Q.x) - 0.25 - 0.6 * Q.y) * 3.0;
    result = vec4(vec3(0.86, 0.89, 0.92) * look.x, clamp(rim, 0.0, 1.0) * (1.0 - Q.y * 0.7) * Q.z * 0.45);
}
