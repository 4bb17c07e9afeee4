namespace Kerbline.Engine.Input;

/// <summary>Names of pad buttons and axes as most pads print them.</summary>
internal static class PadLabels
{
    public static string Of(PadButton button) => button switch
    {
        PadButton.South => "A",
        PadButton.East => "B",
        PadButton.West => "X",
        PadButton.North => "Y",
        PadButton.Back => "BACK",
        PadButton.Guide => "HOME",
        PadButton.Start => "START",
        PadButton.LeftStick => "LS",
        PadButton.RightStick => "RS",
        PadButton.LeftShoulder => "LB",
        PadButton.RightShoulder => "RB",
        PadButton.Up => "D-PAD ↑",
        PadButton.Down => "D-PAD ↓",
        PadButton.Left => "D-PAD ←",
        PadButton.Right => "D-PAD →",
        _ => "EXTRA"
    };

    public static string Of(PadAxis axis, int side) => axis switch
    {
        PadAxis.LeftX => side < 0 ? "LS ←" : "LS →",
        PadAxis.LeftY => side < 0 ? "LS ↓" : "LS ↑",
        PadAxis.RightX => side < 0 ? "RS ←" : "RS →",
        PadAxis.RightY => side < 0 ? "RS ↓" : "RS ↑",
        PadAxis.LeftTrigger => "LT",
        _ => "RT"
    };
}
