out vec4 W;      // place, daylight
out vec4 T;      // haze, height of the normal
flat out vec4 C; // colour, sun
flat out vec3 M; // shares of asphalt, slabs and grass

// Painted lines are never narrower than a pixel: from afar they grow paler instead, or they would break into dots. Their corners know
// the way from the middle of the line, in metres. One as high as the eye is seen from its edge: there it would grow without end.
float paled(inout vec3 w)
{
    const float widest = 16.0; // beyond that nobody can tell it from the road
    float reach = length(spot);
    if (reach <= 0.0 || reach > 0.25)
        return 1.0;

    vec3 d = eye.xyz - w;
    float far = length(d);
    d /= far;
    vec3 aside = vec3(spot.x, 0.0, spot.y) / reach;
    float along = d.z * aside.x - d.x * aside.z;
    float seen = 2.0 * reach * abs(d.y) * inversesqrt(max(1.0 - along * along, 0.0001));
    float pixel = 2.0 * far * up.w / length(vec3(viewProjection[0][1], viewProjection[1][1], viewProjection[2][1]));
    float wider = max(1.2 * pixel / max(seen, 0.0001), 1.0);
    w += aside * (reach * (min(wider, widest) - 1.0));
    return 1.0 / wider;
}

void main()
{
    vec3 w = worldPlace();
    vec3 n = normalize(worldNormal());
    W = vec4(w, color.a);
    T = vec4(hazeAt(w), n.y, 0.0);
    vec3 c = color.rgb * ownColor.rgb;
    C = vec4(mix(vec3(0.082, 0.089, 0.098), c * c, paled(w)), max(dot(n, toSun.xyz), 0.0));
    int cover = int(finish.w * 255.0 + 0.5);
    float share = finish.y > 0.0 ? finish.y : 1.0;
    M = vec3(cover == 1, cover == 2, cover == 3) * share;
    gl_Position = viewProjection * vec4(w, 1.0);
}
