in vec4 W, N;
flat in vec4 C;
out vec4 result;
uniform sampler2D picture;

void main()
{
    vec3 n = normalize(N.xyz);
    vec3 a = abs(n);
    vec2 spot = a.y > 0.62 ? W.xz : a.x > a.z ? W.zy : W.xy;
    float leaf = texture(picture, spot * 0.42).r;
#ifndef FAR
    // A crown between the camera and what it looks at thins out, in a fine grain. Those that it passes by stay whole, and so do hedges.
    vec3 way = W.xyz - eye.xyz;
    float near = length(way), aside = length(vec2(dot(way, right.xyz), dot(way, up.xyz)));
    if (near < farShadow.w && W.y > eye.y + 5.5 - farShadow.w
        && fract(52.98 * fract(dot(gl_FragCoord.xy, vec2(0.0671, 0.00584)))) > max((near - farShadow.w) * 0.4 + 1.0, aside * 16.25 / farShadow.w - 2.5))
        discard;

    // Where a crown turns away, only its upper leaves are left.
    if (C.w > 0.5 && leaf < 1.04 + dot(n, way) / near * 1.35)
        discard;
#endif

    vec3 c = C.rgb * (0.40 + 1.05 * leaf);
    // Light comes through the crown, so the shaded side begins late.
    float sunny = max((dot(n, toSun.xyz) + 0.45) / 1.45, 0.0) * sunReaches(W.xyz + toSun.xyz * 2.2, n * 0.05);
    vec3 light = mix(fromBelow.rgb, fromAbove.rgb, n.y * 0.5 + 0.5) * W.w + sun.rgb * (sunny * (0.5 + 0.5 * W.w));
#ifdef NIGHT
    light += lamps(W.xyz, vec3(n.x, max(n.y, -0.2) * 0.5 + 0.3, n.z)) * 0.5;
#endif
    result = vec4(film(hazed(c * light, vec2(N.w, fract(C.w)))), 1.0);
}
