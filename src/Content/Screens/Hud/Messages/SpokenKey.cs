using System.Globalization;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Input;

namespace Kerbline.Content.Screens.Hud;

/// <summary>What one calls a key in a sentence, such as "the right mouse button". What is printed on it is <see cref="InputSource.Label"/>.</summary>
internal static class SpokenKey
{
    public static string Of(InputSource source) => source switch
    {
        { Device: InputDevice.Mouse } => OfMouse((MouseButton)source.Code),
        { Device: InputDevice.Keyboard } => (Keys)source.Code switch
        {
            Keys.Space => Text("keySpace"),
            Keys.Up => Text("keyUp"),
            Keys.Down => Text("keyDown"),
            Keys.Left => Text("keyLeft"),
            Keys.Right => Text("keyRight"),
            _ => KeySign.Written(source.Label)
        },
        { Side: 0 } => (PadButton)source.Code switch
        {
            PadButton.Up => Text("padUp"),
            PadButton.Down => Text("padDown"),
            PadButton.Left => Text("padLeft"),
            PadButton.Right => Text("padRight"),
            PadButton.LeftStick => Text("padLeftStick"),
            PadButton.RightStick => Text("padRightStick"),
            _ => KeySign.Written(source.Label)
        },
        _ => source.Label
    };

    private static string OfMouse(MouseButton button) => button switch
    {
        MouseButton.Left => Text("mouseLeft"),
        MouseButton.Right => Text("mouseRight"),
        MouseButton.Middle => Text("mouseMiddle"),
        _ => string.Format(CultureInfo.CurrentCulture, Text("mouseOther"), (int)button + 1)
    };

    private static string Text(string key) => Core.Locale.GetString(key);
}
