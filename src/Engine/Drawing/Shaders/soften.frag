// Four looks between the pixels make the weights 1, 2, 1 along both directions.
in vec2 T;
out vec4 result;
uniform sampler2D picture;
uniform vec4 pixel; // width and height of one

void main()
{
    vec2 p = pixel.xy * 0.5;
    vec2 q = vec2(p.x, -p.y);
    result = 0.25 * (texture(picture, T + p) + texture(picture, T - p) + texture(picture, T + q) + texture(picture, T - q));
}
