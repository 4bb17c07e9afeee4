in float A;
out vec4 result;
uniform vec4 look;

void main()
{
    result = vec4(look.rgb, A);
}
