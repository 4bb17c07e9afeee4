// A quarter of the size: what shines out of the picture (bloom), and the sky round the sun (shafts).
in vec2 T;
out vec4 result;
uniform sampler2D picture;
uniform sampler2D depths;
uniform vec4 pixel; // width and height of one
uniform vec4 light; // strength of the bloom, place of the sun, strength of the shafts

void main()
{
    vec2 p = pixel.xy;
    vec3 c = 0.25 * (texture(picture, T + vec2(-1.0, -1.0) * p).rgb + texture(picture, T + vec2(1.0, -1.0) * p).rgb
        + texture(picture, T + vec2(-1.0, 1.0) * p).rgb + texture(picture, T + vec2(1.0, 1.0) * p).rgb);
    float strongest = max(max(c.r, c.g), c.b);
    vec3 bloom = c * smoothstep(0.93, 1.05, strongest) * light.x;
    // Cover holds the shafts apart: they are drawn out, the bloom is only blurred.
    vec2 d = (T - light.yz) * vec2(p.y / p.x, 1.0);
    float sky = texture(depths, T).r > 0.99999 ? 1.0 : 0.0;
    result = vec4(bloom, sky * light.w * exp(-dot(d, d) * 9.0));
}
