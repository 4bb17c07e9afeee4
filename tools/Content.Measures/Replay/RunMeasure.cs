using Kerbline.Content.Measures.Routes;
using OBRIN;
using TarvoGhost;
using VirovovIror;
using VirovovIror.Gameplay;

namespace Kerbline.Content.Measures.Replay;

/// <summary>
/// Records what practice partners drive in duels and leagues: each mission in several qualities, by drivers who are more or less
/// careful. The service hands them out, see its folder Runs.
/// </summary>
internal static class RunMeasure
{
    private const int mostTries = 4;

    /// <summary>The best first. Only whoever arrives is kept, so nobody here drives as badly as he could.</summary>
    private static readonly (string Vehicle, DrivingStyle Style)[] drivers =
    [
        ("KestoCX", DrivingStyle.Careful with { Haste = 1.1f }),
        ("LindenMS", DrivingStyle.Careful with { ForgottenTurn = 3 }),
        ("Marnik_Estate", DrivingStyle.Careful with { Haste = 1.05f, LateBelt = 12 }),
        ("Pelka_S", DrivingStyle.Careful with { Haste = 1.2f, Braking = 3, Cutting = 0.4f, ForgottenTurn = 2, LateBelt = 20 }),
        ("Torvan_T150", new(1.3f, 3.6f, 3, Cutting: 0.6f, Room: 0.05f, SeesCones: true, HasGoodHabits: true) { ForgottenTurn = 1, LateBelt = 35 }),
    ];

    /// <param name="wish">The folder for runs, then missions as "pack/mission". Each gets a folder of its own there.</param>
    [Example("src/Service/Runs/Files Pack/mission", "what practice partners drive there, in five qualities")]
    public static IEnumerable<Figure> Measure(string wish)
    {
        if (wish.Split(' ') is not [var folder, _, ..] words)
            throw new ArgumentException("Say which folder gets the runs, and which missions.");

        using var run = new DrivenLevel(words[1]);
        foreach (string mission in words[1..])
        {
            for (int driver = 0; driver < drivers.Length; driver++)
            {
                var drive = Drive(run, mission, driver);
                if (drive != null)
                    Files.Write(Path.Combine(Path.GetFullPath(folder), mission, $"{driver}.run"), drive.ToBytes());

                yield return new Figure($"{mission}.{driver}", drive?.Score ?? 0, $"points in {drive?.Seconds ?? 0:0.0} s");
            }
        }
    }

    /// <summary>In other traffic and with another vehicle when it went wrong. Null: he never arrives.</summary>
    private static Kerbline.Contracts.Run? Drive(DrivenLevel run, string mission, int driver)
    {
        for (int seed = 1; seed <= mostTries; seed++)
        {
            run.Change(mission, seed * 10 + driver, drivers[(driver + seed - 1) % drivers.Length].Vehicle);
            GhostRecordsTable? drive = null;
            GameManager.Instance!.EndGameAnimationStarted += Keep;
            run.Drive(drivers[driver].Style);
            GameManager.Instance!.EndGameAnimationStarted -= Keep;
            if (run.IsWon && run.Points > 0 && drive != null && !HasGoneRound(run))
                return RunRecords.ToRun(drive, mission, GameplaySettings.VehicleId.Value!, run.Points);

            void Keep() => drive = GhostManager.Instance!.GetRecordedGhost();
        }

        return null;
    }

    /// <summary>He has taken a longer way, on which there is more to earn: nobody who takes the right one could beat him.</summary>
    private static bool HasGoneRound(DrivenLevel run) =>
        run.Points - run.Deeds.Sum(deed => Math.Min(deed.Points, 0)) > GameplaySettings.Mission.Value!.MaxPoints;
}
