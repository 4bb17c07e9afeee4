using VirovovIror;
using VirovovIror.Controls;
using VirovovIror.Gameplay;
using VirovovIror.Levels;

namespace Kerbline.Content.Measures.Routes;

/// <summary>The hand at the blinker lever: signals before each turn that wants it, in order of the way.</summary>
internal sealed class SignalHand : Behaviour
{
    /// <summary>Metres from the middle of a turn.</summary>
    private const float Ahead = 24;

    private RequireBlinkers[] turns = [];
    private int next;
    private bool isOn;

    protected override void Started() => turns = [.. LevelElementManager.Instance.Elements.OfType<RequireBlinkers>()];

    protected override void Frame()
    {
        if (next >= turns.Length || GameManager.Instance?.Vehicle.Alive() is not { } car)
            return;

        var turn = turns[next];
        var lever = turn.requireLeftBlinker ? PropertyKeys.LeftBlinkers : PropertyKeys.RightBlinkers;
        if (isOn)
        {
            if (lever.Value)
                return;

            isOn = false; // the turn is done, and the lever came back
            next++;
        }
        else if (Vector3.Distance(car.Transform.Position, turn.Transform.Position) < Ahead)
        {
            isOn = true;
            if (turn.requireLeftBlinker)
                DriverSwitches.BlinkerLeft();
            else
                DriverSwitches.BlinkerRight();
        }
    }
}
