// Drops or flakes without any data: each finds its place by its number, in a box that goes with the camera.
uniform vec4 fall; // m/s along x, y, z; length of a drop
uniform vec4 look; // colour, half width
uniform float shelter; // metres round the eye
out float A;

float chance(float n)
{
    return fract(sin(n) * 43758.5453);
}

void main()
{
    float drop = float(gl_VertexID / 6);
    int k = gl_VertexID % 6;
    vec2 corner = vec2(k == 0 || k == 3 || k == 5 ? -1.0 : 1.0, k == 2 || k == 4 || k == 5 ? 1.0 : 0.0);
    vec3 q = vec3(chance(drop * 1.17), chance(drop * 2.31), chance(drop * 3.73));
    vec3 box = vec3(22.0, 12.0, 22.0);
    vec3 w = q * box + fall.xyz * eye.w * (0.9 + 0.2 * q.x);
    w = mod(w - eye.xyz + box * 0.5, box) - box * 0.5 + eye.xyz;
    float d = length(w - eye.xyz);
    w += normalize(-fall.xyz) * (corner.y * fall.w) + right.xyz * (corner.x * (look.w + d * 0.0006));
    A = (fall.w > 0.2 ? corner.y : 1.0) * smoothstep(1.0, 4.0, d - shelter) * 0.36;
    gl_Position = viewProjection * vec4(w, 1.0);
}
