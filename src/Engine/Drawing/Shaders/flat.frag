in vec4 C;
in vec2 T;
in vec2 W;
out vec4 result;
uniform sampler2D picture;
uniform vec4 clipArea; // middle, size; no size: all is seen

void main()
{
    if (clipArea.z > 0.0 && any(greaterThan(abs(W - clipArea.xy) * 2.0, clipArea.zw)))
        discard;

    vec4 c = C * texture(picture, T);
#ifdef ADD
    c.rgb *= texture(picture, T).a;
#endif
    result = c;
}
