using DataManagement;
using Kerbline.Content.Measures.Routes;
using TarvoGhost;
using VirovovIror.Gameplay;

namespace Kerbline.Content.Measures.Replay;

/// <summary>Records the drive that the player of a mission has to follow, and puts it where the game finds it.</summary>
internal static class GhostMeasure
{
    /// <param name="wish">"pack/mission", and the folder for packaged drives.</param>
    [Example("Pack/mission src/Content/Resources/Ghosts/GhostsFiles", "drives ahead in a mission in which the player follows")]
    public static IEnumerable<Figure> Measure(string wish)
    {
        if (wish.Split(' ') is not [var mission, var folder])
            throw new ArgumentException("Say which mission, and the folder that gets its drive.");

        using var run = new DrivenLevel(mission);
        var drive = Record(run);
        if (drive.Time <= 0)
            throw new InvalidOperationException("He has not driven at all.");

        byte[] bytes = Serializer.Serialize(drive)!;
        Files.Write(Path.Combine(Path.GetFullPath(folder), GhostManager.Instance!.filename + ".bin"), bytes);
        yield return new Figure("ghost.time", drive.Time, "s");
        yield return new Figure("ghost.size", bytes.Length / 1024.0, "KiB");
        foreach (string mishap in run.Mishaps)
            throw new InvalidOperationException("That is no drive to follow: " + mishap);
    }

    /// <summary>Drives the present mission from the place where it wants the other vehicle to begin.</summary>
    public static GhostRecordsTable Record(DrivenLevel run)
    {
        if (World.Find<GhostLevelElement>()?.Transform is not { } start)
            throw new ArgumentException("Nobody drives ahead in this mission.");

        GhostManager.Instance!.DestroyCurrentGhost(); // an older drive would end this one
        GameManager.Instance!.Vehicle!.JumpTo(start.Position, start.Rotation);
        run.Game.StepSeconds(0.3f);
        float began = GameManager.Instance.ElapsedTime;
        run.Drive();
        return GhostManager.Instance!.GetRecordedGhost()!.UntilArrival(began);
    }
}
