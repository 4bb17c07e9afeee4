in vec4 C;
in vec2 T;
out vec4 result;
uniform sampler2D picture;

void main()
{
    vec4 c = C * texture(picture, T);
#ifdef ADD
    c.rgb *= texture(picture, T).a;
#endif
    result = c;
}
