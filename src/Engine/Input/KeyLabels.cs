namespace Kerbline.Engine.Input;

/// <summary>What is printed on keys. Letters and signs follow the player's own keyboard.</summary>
internal static class KeyLabels
{
    public static string Of(Keys key) => labels.Value.TryGetValue(key, out string? known) ? known : labels.Value[key] = Make(key);

    /// <summary>The player has changed over to another keyboard.</summary>
    public static void Forget()
    {
        labels.Value.Clear();
        Handlers.Call(changed.Value);
    }

    public static event Action? Changed { add => changed.Value += value; remove => changed.Value -= value; }

    private static string Make(Keys key) => key switch
    {
        Keys.None => "",
        Keys.Escape => "ESC",
        Keys.Delete => "DEL",
        Keys.Insert => "INS",
        Keys.PageUp => "PG UP",
        Keys.PageDown => "PG DN",
        Keys.LeftShift => "SHIFT",
        Keys.RightShift => "RIGHT SHIFT",
        Keys.LeftControl => "CTRL",
        Keys.RightControl => "RIGHT CTRL",
        Keys.LeftAlt => "ALT",
        Keys.RightAlt => "ALT GR",
        Keys.LeftSystem => "SYSTEM",
        Keys.RightSystem => "RIGHT SYSTEM",
        Keys.CapsLock => "CAPS",
        Keys.NumLock => "NUM",
        Keys.ScrollLock => "SCROLL",
        Keys.PrintScreen => "PRINT",
        >= Keys.Pad0 and <= Keys.Pad9 => $"NUM {key - Keys.Pad0}",
        Keys.PadPeriod => "NUM .",
        Keys.PadDivide => "NUM /",
        Keys.PadMultiply => "NUM *",
        Keys.PadMinus => "NUM -",
        Keys.PadPlus => "NUM +",
        Keys.PadEnter => "NUM ENTER",
        > Keys.Space and < Keys.Delete => Printed(key),
        _ => key.ToString().ToUpperInvariant()
    };

    private static string Printed(Keys key)
    {
        int character = SdlInput.CharacterOn(key);
        return char.ConvertFromUtf32(character > 0 ? character : (int)key).ToUpperInvariant();
    }

    private static readonly PerRun<Dictionary<Keys, string>> labels = new(() => []);
    private static readonly PerRun<Action?> changed = new();
}
