in vec3 D, S, L;
in vec2 T;
out vec4 result;
uniform sampler2D picture;

void main()
{
    vec4 cloud = texture(picture, T);
    // 0.5 is the painted sky; above it the cover closes, below it opens.
    float grey = clamp(zenith.w * 2.0 - 1.0, 0.0, 1.0);
    float cover = max(cloud.r * min(zenith.w * 2.0, 1.0), grey * 0.8);
    float near = max(dot(normalize(D), toSun.xyz), 0.0);
    float disc = (smoothstep(0.9992, 0.9997, near) * 3.0 + pow(near, 420.0) * 0.8) * (1.0 - grey);
    vec3 c = mix(S + sun.rgb * disc, L * (0.62 + 0.78 * cloud.g), cover * 0.92);
    result = vec4(film(c), 1.0);
}
