using Kerbline.Engine.Input;
using VirovovIror.Controls;

namespace Kerbline.Content.Player;

/// <summary>
/// What the player presses at first, in the order in which the settings show it. Places on the keyboard, not letters: they are the same
/// under the fingers everywhere.
/// </summary>
public static class StandardKeys
{
    /// <summary>Makes them known and applies the player's own choice.</summary>
    public static void Register()
    {
        Bindings.Add(DriverActions.Accelerate, Keys.W, Keys.Up);
        Bindings.Add(DriverActions.Brake, Keys.S, Keys.Down);
        Bindings.Add(DriverActions.SteerLeft, Keys.A, Keys.Left);
        Bindings.Add(DriverActions.SteerRight, Keys.D, Keys.Right);
        Bindings.Add(DriverActions.Handbrake, Keys.Space, PadButton.South);
        Bindings.Add(DriverActions.Gear, Keys.R, PadButton.North);
        Bindings.Add(DriverActions.Camera, Keys.C, PadButton.Back);
        Bindings.Add(DriverActions.Map, Keys.M, PadButton.Left);
        Bindings.Add(DriverActions.Rewind, Keys.Backspace, PadButton.Down);
        Bindings.Add(DriverActions.Engine, Keys.E, PadButton.West);
        Bindings.Add(DriverActions.Belt, Keys.B, PadButton.East);
        Bindings.Add(DriverActions.Lights, Keys.L, PadButton.Up);
        Bindings.Add(DriverActions.BlinkerLeft, Keys.Q, PadButton.LeftShoulder);
        Bindings.Add(DriverActions.BlinkerRight, Keys.X, PadButton.RightShoulder);
        Bindings.Add(DriverActions.Hazard, Keys.Z);
        Bindings.Add(DriverActions.Wipers, Keys.V, PadButton.Right);
        Bindings.Add(DriverActions.Horn, Keys.H, PadButton.LeftStick);
        Bindings.Add(DriverActions.CruiseControl, Keys.K);
        Bindings.Add(DriverActions.SportMode, Keys.T);
        Bindings.Add(DriverActions.Pause, Keys.Escape, PadButton.Start);
        Bindings.Add(DriverActions.Radio, Keys.N);
        Bindings.Add(DriverActions.Doors, Keys.O, Keys.Digit0, Keys.Pad0); // on its sign the letter looks like a zero
        Bindings.Add(DriverActions.LookLeft, Keys.Comma, Keys.Pad4);
        Bindings.Add(DriverActions.LookBack, Keys.Period, Keys.Pad2, PadButton.RightStick);
        Bindings.Add(DriverActions.LookRight, Keys.Slash, Keys.Pad6);
    }
}
