using System.Runtime.CompilerServices;
using Jitter2.LinearMath;

namespace Kerbline.Engine.Physics;

/// <summary>Between the engine's vectors and those of the physics library; both hold the same numbers in one order.</summary>
internal static class LibraryValues
{
    public static JVector ToLibrary(this Vector3 value) => Unsafe.BitCast<Vector3, JVector>(value);

    public static JQuaternion ToLibrary(this Quaternion value) => Unsafe.BitCast<Quaternion, JQuaternion>(value);

    public static Vector3 ToEngine(this JVector value) => Unsafe.BitCast<JVector, Vector3>(value);

    public static Quaternion ToEngine(this JQuaternion value) => Unsafe.BitCast<JQuaternion, Quaternion>(value);

    public static bool IsFinite(this Vector3 value) => float.IsFinite(value.X + value.Y + value.Z);

    public static bool IsFinite(this Quaternion value) => float.IsFinite(value.X + value.Y + value.Z + value.W);
}
