// One corner of one copy of a mesh. The layout is that of PackedVertex and Placing.
layout(location = 0) in vec3 place;
layout(location = 1) in vec4 normal;
layout(location = 2) in vec4 color;   // w: daylight
layout(location = 3) in vec4 finish;  // paint, gloss, glow, channel or layer
layout(location = 4) in vec2 spot;
layout(location = 5) in vec4 rowX;
layout(location = 6) in vec4 rowY;
layout(location = 7) in vec4 rowZ;
layout(location = 8) in vec4 ownColor;
layout(location = 9) in vec4 tint;
layout(location = 10) in vec4 lampsA; // intensity in two bytes, own channels 1 and 2
layout(location = 11) in vec4 lampsB; // own channels 3 to 6

vec3 worldPlace()
{
    vec4 p = vec4(place, 1.0);
    return vec3(dot(rowX, p), dot(rowY, p), dot(rowZ, p));
}

vec3 worldNormal()
{
    return vec3(dot(rowX.xyz, normal.xyz), dot(rowY.xyz, normal.xyz), dot(rowZ.xyz, normal.xyz));
}

float intensity()
{
    float whole = lampsA.y * 255.0;
#ifdef PATTERN
    whole = float(int(whole + 0.5) & 31);
#endif
    return lampsA.x * (255.0 / 256.0) + whole;
}

// Light that this corner gives: 0 to 1, by its channel.
float glowing()
{
    int channel = int(finish.w * 255.0 + 0.5) & 7;
    float on = channel == 0 ? 1.0 : channel == 1 ? sun.w : channel == 2 ? lampsA.z : channel == 3 ? lampsA.w : lampsB[channel & 3];
    return finish.z * on * intensity();
}
