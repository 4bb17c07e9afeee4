using System.Runtime.InteropServices;

namespace Kerbline.Engine.Drawing;

/// <summary>What all shaders of one picture share, in the order of Shaders/scene.glsl.</summary>
[StructLayout(LayoutKind.Sequential)]
internal struct SceneValues
{
    public Matrix4x4 ViewProjection, ToShadow;
    public Vector4 Eye, Right, Up, ToSun, Sun, Zenith, Horizon, FromAbove, FromBelow, Haze, SunGlow, LampMap, FarShadow;
    public Vector4 BeamPlace0, BeamPlace1, BeamAlong0, BeamAlong1, BeamColor0, BeamColor1, Hall;
}
