namespace Kerbline.Content.Garage.Hall;

/// <summary>Metres. The hall is long in x; its gates lie in the back wall, towards z, and lead to a street.</summary>
internal static class HallMeasures
{
    public const float Left = -14, Right = 112, Front = -34, Back = 8.5f;
    public const float Ceiling = 5.4f;
    public const float WallThickness = 0.35f;

    /// <summary>From gate to gate; the first one is half of that right of x = 0.</summary>
    public const float GatePitch = 8;
    public const float GateWidth = 5, GateHeight = 4.1f;

    /// <summary>Across the street.</summary>
    public const float Kerb = 12.2f, FarKerb = 19.4f, Houses = 23;

    public static int FirstGate => (int)MathF.Ceiling((Left - GatePitch / 2 + GateWidth / 2) / GatePitch);

    public static int LastGate => (int)MathF.Floor((Right - GatePitch / 2 - GateWidth / 2) / GatePitch);

    public static float GateMiddle(int gate) => (gate + 0.5f) * GatePitch;

    /// <summary>One beside each platform.</summary>
    public static bool IsOpen(int gate) => gate % 4 == 0;
}
