using GameStateRecording;
using VirovovIror.UI;

namespace VirovovIror.Controls;

/// <summary>The switches in the car on keys and pad buttons.</summary>
public sealed class SwitchKeys : Behaviour
{
    private readonly (DriverKey Key, Action Switch)[] switches =
    [
        (new(DriverActions.Engine), DriverSwitches.Engine),
        (new(DriverActions.Belt), DriverSwitches.Belt),
        (new(DriverActions.Lights), DriverSwitches.Lights),
        (new(DriverActions.BlinkerLeft), DriverSwitches.BlinkerLeft),
        (new(DriverActions.BlinkerRight), DriverSwitches.BlinkerRight),
        (new(DriverActions.Hazard), DriverSwitches.Hazard),
        (new(DriverActions.Wipers), DriverSwitches.Wipers),
        (new(DriverActions.Horn), HalveskCommands.PlayCarHorn),
        (new(DriverActions.CruiseControl), DriverSwitches.CruiseControl),
        (new(DriverActions.SportMode), DriverSwitches.SportMode),
        (new(DriverActions.Gear), DriverSwitches.Gear),
        (new(DriverActions.Map), DriverSwitches.Map),
        (new(DriverActions.Radio), DriverSwitches.Radio),
        (new(DriverActions.Doors), DriverSwitches.Doors),
        (new(DriverActions.Handbrake), DriverSwitches.Doors) // pads have no button left, and at a stop both belong together
    ];

    protected override void Frame()
    {
        if (GameStateRecorder.Instance is { IsRewinding: true })
            return; // they stand as they stood then

        foreach (var (key, press) in switches)
        {
            if (key.WentDown)
                press();
        }
    }
}
