namespace Kerbline.Content.Vehicles.Driving;

/// <summary>Recordings of one kind of vehicle, and how the game plays them.</summary>
/// <param name="Name">Of its sounds: "name_pull", "name_free", "horn_name" and so on.</param>
/// <param name="Pitch">How far the loops rise with the engine's speed.</param>
/// <param name="Volume">Above 1 it lifts the engine at rest.</param>
/// <param name="IsHeavy">Its brakes sigh, and it warns while it drives backwards.</param>
public sealed record EngineVoice(string Name, float Pitch, float Volume, bool IsHeavy = false)
{
    public static EngineVoice Hatchback { get; } = new("hatchback", 1.5f, 2);

    public static EngineVoice Sports { get; } = new("sports", 2, 2.4f);

    public static EngineVoice Bus { get; } = new("bus", 1, 1.5f, IsHeavy: true);

    public static EngineVoice Truck { get; } = new("truck", 1, 1.5f, IsHeavy: true);
}
