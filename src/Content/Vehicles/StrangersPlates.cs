using Kerbline.Content.Vehicles.Bodies;
using Kerbline.Engine.Drawing;

namespace Kerbline.Content.Vehicles;

/// <summary>
/// Number plates of vehicles that are not the player's. The number that is part of a body is his alone: these cover it.
/// </summary>
internal static class StrangersPlates
{
    /// <summary>Metres before the plate of the body, so that nothing of it is seen.</summary>
    private const float Before = 0.008f;

    private static readonly string[] numbers =
    [
        "HA 214", "HP 826", "HD 137", "HW 457", "HE 749", "HB 406", "HU 980", "HL 265", "HR 591", "HM 503", "HV 218", "HN 184",
        "HA 873", "HP 439", "HD 620", "HW 893", "HE 358", "HB 951", "HU 145", "HL 918", "HR 307", "HM 672", "HV 634", "HN 762"
    ];

    private static readonly PerRun<Mesh?[]> meshes = new(() => new Mesh?[numbers.Length]);

    public static int Count => numbers.Length;

    /// <summary>Its front looks along z.</summary>
    public static Mesh Get(int number) => meshes.Value[number] ??= Make(numbers[number]);

    /// <summary>Where it belongs on a vehicle.</summary>
    public static Vector3 Over(in PlatePlace plate) => plate.Position + Vector3.Transform(new Vector3(0, 0, Before), plate.Rotation);

    private static Mesh Make(string text)
    {
        var builder = new MeshBuilder();
        CarDetails.AddPlate(builder, text, Vector3.Zero, facing: 1, level: 0);
        builder.Tidy();
        return builder.Build($"Plate {text}");
    }
}
