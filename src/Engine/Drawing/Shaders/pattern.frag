
flat in int P;
in vec4 H;

void main()
{
    // Each square of four pixels fills crosswise.
    ivec2 at = ivec2(gl_FragCoord.xy) & 1;
    int turn = at.x == at.y ? at.x : 3 - at.x;
    if ((turn < (P & 3)) == (P >= 4))
        discard;

    // From above one sees little of a post: there its foot is higher.
    vec3 way = eye.xyz - H.xyz;
    float far = dot(way, way);
    if (P == 4 && far < farShadow.w * farShadow.w && H.w > 1.0 + 2.0 * way.y * way.y / far)
        discard;

    surface();
}
