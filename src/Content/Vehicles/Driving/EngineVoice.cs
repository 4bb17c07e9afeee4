using VirovovIror.Vehicles;

namespace Kerbline.Content.Vehicles.Driving;

/// <summary>Recordings of one kind of vehicle, and how the game plays them.</summary>
/// <param name="Name">Of its sounds: "name_pull", "name_free", "horn_name" and so on.</param>
/// <param name="IdleRpm">Of the recorded engine, as the next one.</param>
/// <param name="MostRpm">At this speed the pitch has risen all the way.</param>
/// <param name="Pitch">How far the loops rise with the engine's speed.</param>
/// <param name="Volume">Above 1 it lifts the engine at rest.</param>
/// <param name="IsHeavy">Its brakes sigh, and it warns while it drives backwards.</param>
public sealed record EngineVoice(string Name, float IdleRpm, float MostRpm, float Pitch, float Volume, bool IsHeavy = false)
{
    /// <summary>So many loops follow each other from rest to the highest speed.</summary>
    internal const int Speeds = 5;

    public static EngineVoice Hatchback { get; } = new("hatchback", 850, 6300, 1.5f, 2);

    public static EngineVoice Sports { get; } = new("sports", 900, 8500, 2, 2.4f);

    public static EngineVoice Bus { get; } = new("bus", 600, 2500, 1, 1.5f, IsHeavy: true);

    public static EngineVoice Truck { get; } = new("truck", 550, 2200, 1, 1.5f, IsHeavy: true);

    internal static IReadOnlyList<EngineVoice> All { get; } = [Hatchback, Sports, Bus, Truck];

    /// <summary>What the game plays at a speed of the engine.</summary>
    internal float PitchAt(float rpm) => SoundController.LowestEnginePitch + Pitch * rpm / MostRpm;

    /// <summary>Where a loop is heard alone, in turns a minute.</summary>
    internal float HeardAt(int speed) => IdleRpm * MathF.Pow(MostRpm / IdleRpm, speed / (Speeds - 1f));

    /// <summary>How fast the engine turns in a loop, so that with the pitch of the game it turns as fast as it shall be heard.</summary>
    internal float RecordedAt(int speed) => HeardAt(speed) / PitchAt(HeardAt(speed));

    /// <param name="load">"pull" or "free".</param>
    internal string PathOf(string load, int speed) => $"Sounds/{Name}_{load}{speed}";
}
