
flat in int P;

void main()
{
    // Each square of four pixels fills crosswise.
    ivec2 at = ivec2(gl_FragCoord.xy) & 1;
    int turn = at.x == at.y ? at.x : 3 - at.x;
    if ((turn < (P & 3)) == (P >= 4))
        discard;

    surface();
}
