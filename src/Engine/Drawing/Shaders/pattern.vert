
flat out int P; // quarters of the pixels that are drawn; 4 more: those that they leave out; 4 alone: all of what hides nothing
out vec4 H;     // place; metres over the foot

void main()
{
    surface();
    H = vec4(worldPlace(), dot(rowY.xyz, place));
    P = int(lampsA.y * 255.0 + 0.5) >> 5;
}
