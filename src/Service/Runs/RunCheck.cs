using Kerbline.Contracts;

namespace Kerbline.Service.Runs;

/// <summary>Whether a player can have driven what he says, as far as a service can know that does not drive itself.</summary>
internal static class RunCheck
{
    private const float startRoom = 6, finishRoom = 12; // metres; vehicles differ in length, parking places have two ways in
    private const float longest = 3600; // seconds
    private const float fastest = 0.4f, shortest = 0.6f; // of the best practice run's seconds and metres
    private const float mostPoints = 1.5f; // times those of the best practice run, which does nearly all right
    private const float pointsOnDetours = 1; // for each metre more, and once more those of the best practice run at most

    /// <summary>Null when he cannot.</summary>
    /// <param name="bytes">The drive, with its points.</param>
    /// <param name="mission">"pack/mission" that he should have driven.</param>
    public static Run? Read(byte[]? bytes, string mission, float score) =>
        Run.Read(bytes) is { Seconds: <= longest } run && run.Mission == mission && run.Score == score && IsLikely(run) ? run : null;

    private static bool IsLikely(Run run)
    {
        var known = PracticeRuns.For(run.Mission);
        if (known.Count == 0)
            return true;

        float length = LengthOf(run), detour = Math.Max(0, length - LengthOf(known[0].Run)), best = known[0].Run.Score;
        return run.Score <= best * mostPoints + Math.Min(detour * pointsOnDetours, best)
            && run.Seconds >= known.Min(other => other.Run.Seconds) * fastest
            && length >= known.Min(other => LengthOf(other.Run)) * shortest
            && IsOnTyres(run)
            && known.Any(other => Vector3.Distance(run.Moments[0].Place, other.Run.Moments[0].Place) < startRoom
                && Vector3.Distance(run.Moments[^1].Place, other.Run.Moments[^1].Place) < finishRoom);
    }

    /// <summary>Tyres hold about the weight of a vehicle. It slows down or turns harder only when it hits something, and that is soon over.</summary>
    private static bool IsOnTyres(Run run)
    {
        const float step = 0.5f, hold = 10, mostCrashes = 0.2f; // seconds, m/s², share of the time
        int steps = 0, crashes = 0, next = 1;
        var (place, speed) = (OnGround(0), Vector3.Zero);
        for (float time = step; time < run.Seconds; time += step)
        {
            while (run.Moments[next].Time < time)
                next++;

            var (before, after) = (run.Moments[next - 1], run.Moments[next]);
            var now = Vector3.Lerp(OnGround(next - 1), OnGround(next), (time - before.Time) / (after.Time - before.Time));
            var nowSpeed = (now - place) / step;
            steps++;
            if (Vector3.Distance(nowSpeed, speed) > hold * step)
                crashes++;

            (place, speed) = (now, nowSpeed);
        }

        return crashes <= steps * mostCrashes;

        Vector3 OnGround(int moment) => run.Moments[moment].Place with { Y = 0 };
    }

    private static float LengthOf(Run run)
    {
        float length = 0;
        for (int i = 1; i < run.Moments.Count; i++)
            length += Vector3.Distance(run.Moments[i].Place, run.Moments[i - 1].Place);

        return length;
    }
}
