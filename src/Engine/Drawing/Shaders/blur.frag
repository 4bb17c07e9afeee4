// Nine looks along one direction; the cover is drawn towards the sun at the same time.
in vec2 T;
out vec4 result;
uniform sampler2D picture;
uniform vec4 pixel; // one step of the blur
uniform vec4 light; // y, z: place of the sun; w: length of the shafts

void main()
{
    vec2 s = pixel.xy;
    vec4 c = texture(picture, T) * 0.227;
    c += (texture(picture, T + s * 1.385) + texture(picture, T - s * 1.385)) * 0.316;
    c += (texture(picture, T + s * 3.231) + texture(picture, T - s * 3.231)) * 0.0703;
#ifdef SHAFTS
    vec2 way = (light.yz - T) * light.w;
    float shaft = 0.0;
    for (int i = 0; i < 8; i++)
        shaft += texture(picture, T + way * (float(i) / 8.0)).a;
    c.a = shaft / 8.0;
#endif
    result = c;
}
