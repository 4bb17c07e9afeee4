namespace Kerbline.Content.Measures.Routes;

/// <summary>How somebody drives.</summary>
/// <param name="Haste">Times the speed of a careful driver.</param>
/// <param name="Braking">m/s2.</param>
/// <param name="Cornering">m/s2 to the side.</param>
/// <param name="Cutting">Metres by which he passes a gate too far inside.</param>
/// <param name="Room">Metres that he leaves round his car while parking.</param>
/// <param name="SeesCones">False: he drives over what is light enough.</param>
/// <param name="HasGoodHabits">Belt and signals.</param>
public sealed record DrivingStyle(
    float Haste, float Braking, float Cornering, float Cutting, float Room, bool SeesCones, bool HasGoodHabits)
{
    /// <summary>Each so many-th turn he doesn't signal; 0: he always does.</summary>
    public int ForgottenTurn { get; init; }

    /// <summary>Seconds until he thinks of his belt.</summary>
    public float LateBelt { get; init; }

    public static DrivingStyle Careful { get; } =
        new(1, 2.2f, 2.4f, Cutting: 0, Room: 0.12f, SeesCones: true, HasGoodHabits: true);

    /// <summary>Brakes late, cuts corners, forgets the belt.</summary>
    public static DrivingStyle Careless { get; } =
        new(1.7f, 7, 5, Cutting: 1.6f, Room: -0.15f, SeesCones: false, HasGoodHabits: false);
}
