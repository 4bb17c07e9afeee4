out vec3 D; // direction
out vec2 T; // place in the picture of the clouds
out vec3 S; // sky
out vec3 L; // lit clouds

void main()
{
    D = place;
    T = spot;
    vec3 d = normalize(place);
    S = skyAt(d);
    float low = clamp(1.0 - d.y * 3.0, 0.0, 1.0);
    S = mix(S, haze.rgb + sunGlow.rgb * pow(max(dot(d, toSun.xyz), 0.0), 4.0) * 0.35, low * low * low);
    L = mix(horizon.rgb * 1.05 + sun.rgb * 0.16, S, low * low * 0.7);
    gl_Position = (viewProjection * vec4(place * 100.0 + eye.xyz, 1.0)).xyww * vec4(1.0, 1.0, 0.999999, 1.0);
}
