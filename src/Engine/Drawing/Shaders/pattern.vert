
flat out int P; // quarters of the pixels that are drawn; 4 more: those that they leave out

void main()
{
    surface();
    P = int(lampsA.y * 255.0 + 0.5) >> 5;
}
