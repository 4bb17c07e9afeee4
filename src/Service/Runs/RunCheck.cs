using Kerbline.Contracts;

namespace Kerbline.Service.Runs;

/// <summary>Whether a player can have driven what he says, as far as a service can know that does not drive itself.</summary>
internal static class RunCheck
{
    private const float startRoom = 6, finishRoom = 12; // metres; vehicles differ in length, parking places have two ways in
    private const float fastest = 0.4f, shortest = 0.6f; // of the best practice run's seconds and metres
    private const float mostPoints = 2.5f; // times those of the best practice run

    /// <summary>Null when he cannot.</summary>
    /// <param name="bytes">The drive, with its points.</param>
    /// <param name="mission">"pack/mission" that he should have driven.</param>
    public static Run? Read(byte[]? bytes, string mission, float score) =>
        Run.Read(bytes) is { } run && run.Mission == mission && run.Score == score && IsLikely(run) ? run : null;

    private static bool IsLikely(Run run)
    {
        var known = PracticeRuns.For(run.Mission);
        if (known.Count == 0)
            return true;

        return run.Score <= known[0].Run.Score * mostPoints
            && run.Seconds >= known.Min(other => other.Run.Seconds) * fastest
            && LengthOf(run) >= known.Min(other => LengthOf(other.Run)) * shortest
            && known.Any(other => Vector3.Distance(run.Moments[0].Place, other.Run.Moments[0].Place) < startRoom
                && Vector3.Distance(run.Moments[^1].Place, other.Run.Moments[^1].Place) < finishRoom);
    }

    private static float LengthOf(Run run)
    {
        float length = 0;
        for (int i = 1; i < run.Moments.Count; i++)
            length += Vector3.Distance(run.Moments[i].Place, run.Moments[i - 1].Place);

        return length;
    }
}
