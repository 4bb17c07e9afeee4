// An eighth of the size: what shines out of the picture, without gaps between the looks, or small lights would flicker.
in vec2 T;
out vec4 result;
uniform sampler2D picture;
uniform vec4 pixel; // width and height of one
uniform vec4 light; // strength of the bloom

void main()
{
    vec2 p = pixel.xy;
    vec3 bloom = vec3(0.0);
    for (int i = 0; i < 4; i++)
    {
        vec2 t = T + (vec2(i & 1, i >> 1) * 4.0 - 2.0) * p;
        vec3 c = 0.25 * (texture(picture, t + vec2(-1.0, -1.0) * p).rgb + texture(picture, t + vec2(1.0, -1.0) * p).rgb
            + texture(picture, t + vec2(-1.0, 1.0) * p).rgb + texture(picture, t + vec2(1.0, 1.0) * p).rgb);
        bloom += c * smoothstep(0.93, 1.05, max(max(c.r, c.g), c.b));
    }

    result = vec4(bloom * (light.x / 4.0), 0.0);
}
