uniform vec4 pictureFrame; // scale, offset
out vec4 C;
out vec2 T;
out vec2 W;

void main()
{
    T = spot * pictureFrame.xy + pictureFrame.zw;
    C = color * ownColor * vec4(mix(vec3(1.0), tint.rgb, finish.x), tint.a);
#ifdef ADD
    C.rgb *= C.a * intensity();
#endif
    vec3 place = worldPlace();
    W = place.xy;
    gl_Position = viewProjection * vec4(place, 1.0);
}
