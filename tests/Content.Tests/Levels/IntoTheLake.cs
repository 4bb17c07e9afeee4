using Kerbline.Content.Measures.Routes;
using Kerbline.Content.Screens.Ending;
using Kerbline.Engine.Physics;
using VirovovIror.Gameplay;
using VirovovIror.Scoring;
using VirovovIror.UI;

namespace Kerbline.Content.Tests.Levels;

public class IntoTheLake
{
    /// <summary>From the beach on: the water takes no points, but it offers to wind back, as the end of the map does.</summary>
    [Fact]
    public void WhoeverGetsInTooDeepIsHelpedOut()
    {
        using var run = new DrivenLevel("LakeSide_Car/level01");
        var (level, lake) = (GameManager.Instance!, new Vector2(760, 640));
        var start = level.Vehicle!.Transform.Position;
        var way = Vector2.Normalize(lake - new Vector2(start.X, start.Z));
        var shore = lake;
        while (HeightAt(shore) < -0.4f)
            shore -= way;

        level.Vehicle.JumpTo(new Vector3(shore.X, HeightAt(shore) + 0.3f, shore.Y), Maths.LookAlong(new Vector3(way.X, 0, way.Y)));
        run.Game.StepSeconds(1);
        Assert.Equal(GameState.Playing, level.GameState);
        float points = ComfortPoints.Instance!.currentPoints;
        level.Vehicle.Rigidbody.Velocity = level.Vehicle.Transform.Forward * 13;
        Assert.True(run.Game.StepUntil(() => level.GameState == GameState.CheckingContinue, limit: 6));
        Assert.Equal(CrashHandling.CrashContext.EndAreaCrash, CrashHandling.Instance!.CurrentCrashContext);
        Assert.Equal("lostWater", DeedNames.Reason());
        string warning = Core.Locale.GetString("deepWater"); // at the shore
        Assert.Contains(MessageDisplayManager.Instance!.labels, shown => shown.label.text.Equals(warning, StringComparison.OrdinalIgnoreCase));
        Assert.Equal(points, ComfortPoints.Instance.currentPoints);
        Assert.Empty(run.Errors);
    }

    private static float HeightAt(Vector2 at) =>
        Casts.Ray(new Vector3(at.X, 50, at.Y), -Vector3.UnitY, 100, LayerSet.All, out var hit) ? hit.Point.Y : float.NaN;
}
