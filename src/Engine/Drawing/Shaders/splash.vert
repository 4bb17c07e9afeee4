// Crowns of drops that hit the road. Each has its place for a moment, then another one.
uniform vec4 look; // brightness, height of the road
out vec3 Q;        // place in the crown, share of its life

float chance(float n)
{
    return fract(sin(n) * 43758.5453);
}

void main()
{
    float drop = float(gl_VertexID / 6);
    int k = gl_VertexID % 6;
    vec2 corner = vec2(k == 0 || k == 3 || k == 5 ? -1.0 : 1.0, k == 2 || k == 4 || k == 5 ? 1.0 : 0.0);
    float beat = eye.w * 4.0 + chance(drop * 0.71);
    float turn = mod(floor(beat), 64.0);
    float age = fract(beat);
    const float side = 26.0;
    vec2 at = vec2(chance(drop * 1.37 + turn * 3.1), chance(drop * 2.11 + turn * 5.3)) * side;
    at = mod(at - eye.xz + side * 0.5, side) - side * 0.5 + eye.xz;
    vec3 w = vec3(at.x, look.y + 0.01, at.y);
    float near = 1.0 - smoothstep(7.0, 13.0, length(w - eye.xyz));
    float size = (0.018 + 0.034 * chance(drop * 4.3)) * (0.5 + age);
    w += normalize(vec3(right.x, 0.0, right.z)) * (corner.x * size) + vec3(0.0, corner.y * size * 1.3, 0.0);
    Q = vec3(corner, near * (1.0 - age));
    gl_Position = viewProjection * vec4(w, 1.0);
}
