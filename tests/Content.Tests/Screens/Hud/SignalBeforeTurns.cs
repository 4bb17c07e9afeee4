using Kerbline.Content.Measures.Routes;
using Kerbline.Content.Screens.Hud;
using Kerbline.Engine.Input;
using VirovovIror;
using VirovovIror.Controls;
using VirovovIror.Gameplay;
using VirovovIror.Traffic;
using VirovovIror.UI;

namespace Kerbline.Content.Tests.Screens.Hud;

public sealed class SignalBeforeTurns : IDisposable
{
    private readonly DrivenLevel run = new("Halvesk_Car/level01");

    private static TrafficGPS Guide => TrafficGPS.Instance!;

    public void Dispose() => run.Dispose();

    /// <summary>In time, with the key for the side that he sees, and until he has done it by himself some times.</summary>
    [Fact]
    public void ANewDriverReadsTheKey()
    {
        Assert.Equal(("Morning Bread", "The bread is still warm. Keep it that way."), FirstWords());
        Tap(Keys.E);
        Tap(Keys.B);
        var turn = Guide.Line.Turns.First(next => next.Direction is Direction.Left or Direction.Right);
        Assert.Equal(Direction.Right, turn.Direction);
        var (corner, along) = (Guide.Line.At(turn.Way), Guide.Line.DirectionAt(turn.Way - 1));
        StandBefore(44);
        Assert.Null(Hint());
        StandBefore(36);
        Assert.Equal(("Signal before the turn", DriverActions.BlinkerRight), Hint());
        PropertyKeys.InvertCamera.Value = true;
        run.Game.Step(2);
        Assert.Equal(DriverActions.BlinkerLeft, Hint()?.Action);
        PropertyKeys.InvertCamera.Value = false;
        run.Game.Step(2);
        Tap(Keys.Q);
        Assert.Equal(DriverActions.BlinkerRight, Hint()?.Action); // the wrong side
        Tap(Keys.X);
        Assert.Null(Hint());

        for (int times = 0; times < 3; times++)
        {
            StandBefore(44);
            PropertyKeys.RightBlinkers.Value = false;
            StandBefore(36);
            Assert.NotNull(Hint()); // what he did after a hint does not count
            StandBefore(44);
            Tap(Keys.X);
            StandBefore(36);
            Assert.Null(Hint());
        }

        PropertyKeys.RightBlinkers.Value = false;
        run.Game.Step(2);
        Assert.Null(Hint());
        Assert.Empty(run.Errors);

        void StandBefore(float metres)
        {
            GameManager.Instance!.Vehicle!.JumpTo(corner - metres * along, Maths.LookAlong(along));
            run.Game.StepSeconds(0.2f);
        }
    }

    private static (string Title, string Line) FirstWords()
    {
        var popup = Core.UI.GetWindow<PopupHUD>(WindowKeys.InfoPopup)!;
        return (popup.header!.Text, popup.info!.Text);
    }

    private static (string Words, string Action)? Hint() =>
        World.Find<DriverHint>(inactiveToo: true)!.hints.FirstOrDefault(hint => hint.Object.ActiveInScene) is { } hint
            ? (hint.words.Text, hint.actions[0]) : null;

    private void Tap(Keys key)
    {
        run.Game.Input.Tap(key);
        run.Game.Step(3);
    }
}
