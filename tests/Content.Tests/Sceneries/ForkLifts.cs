using Kerbline.Content.Sceneries.Scene;

namespace Kerbline.Content.Tests.Sceneries;

public class ForkLifts
{
    /// <summary>Nothing jumps, and nothing drives through a pallet, also where the round begins anew.</summary>
    [Theory]
    [InlineData(14)]
    [InlineData(40)]
    public void PalletsAreCarriedToAndFro(float length)
    {
        const float step = 0.05f, fastest = 0.3f; // seconds, metres
        var round = new LoadingRound(length);
        LoadingRound.Pose[] loads = new LoadingRound.Pose[LoadingRound.Loads], last = new LoadingRound.Pose[LoadingRound.Loads];
        var lift = round.At(0, last).Lift;
        var reached = new HashSet<(int, bool)>();
        for (float time = step; time < round.Length + 5; time += step)
        {
            var (now, _) = round.At(time, loads);
            Assert.InRange(Vector2.Distance(now.At, lift.At), 0, fastest);
            Assert.True(Vector2.Dot(now.Ahead, lift.Ahead) > 0.97f, $"It spins after {time} s.");
            for (int i = 0; i < loads.Length; i++)
            {
                Assert.InRange(Vector2.Distance(loads[i].At, last[i].At), 0, fastest);
                Assert.True(Vector2.Distance(loads[i].At, now.At) > 1.45f, $"It drives into a pallet after {time} s.");
                if (loads[i].Height == 0)
                    reached.Add((i, loads[i].At.Y > length / 2));
                last[i] = loads[i];
            }

            lift = now;
        }

        Assert.Equal(2 * LoadingRound.Loads, reached.Count);
    }
}
