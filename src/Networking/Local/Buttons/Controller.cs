using System.Globalization;

namespace Velmorin.Networking.LAN;

/// <summary>
/// The buttons of a guest. The network may bring a release too soon after its press: then it waits until the button has been down here as
/// long as it was there.
/// </summary>
public class Controller
{
    private InputEntry? pressed;
    private InputEntry? released;

    /// <summary>Number of the button.</summary>
    public event Action<int>? onInputDown;
    public event Action<int>? onInputUp;
    public event Action? onControllerDisconnected;

    /// <summary>Hundredths of a second of game time.</summary>
    internal static int Now => (int)Math.Floor(Clock.Now * 100);

    /// <summary>At once, whatever was before.</summary>
    public void InputDown(int button) => onInputDown?.Invoke(button);

    public void InputUp(int button) => onInputUp?.Invoke(button);

    /// <param name="time">Hundredths of a second of the sender's clock.</param>
    public void InputDown(int button, int time)
    {
        if (pressed != null && released is { } late)
        {
            Journal.Warning($"NETWROK WARNING: Delayed up event when got an down event! TIME CHECK{(late.There < time ? "TRUE" : "FALSE")}");
            Release(late.Button);
        }

        pressed = new InputEntry(button, time, Now);
        InputDown(button);
    }

    /// <param name="time">See <see cref="InputDown(int, int)"/>.</param>
    public void InputUp(int button, int time)
    {
        if (pressed is not { } press || released != null)
        {
            Journal.Warning(pressed == null
                ? "NETWORK FATAL: Got input up while not having input down!"
                : "NETWORK FATAL: Input left in the queue while got the up event. Resetting queue!");
            Release(button);
            return;
        }

        released = new InputEntry(button, time, Now);
        if (Now - press.Here >= time - press.There)
            Release(button);
    }

    public void ControllerDisconnected() => onControllerDisconnected?.Invoke();

    /// <summary>Once a frame: what was held back is due some time.</summary>
    internal void Advance()
    {
        if (pressed is { } press && released is { } release && Now - press.Here >= release.There - press.There)
            Release(release.Button);
    }

    /// <summary>As it comes from a guest: button and time, or nothing for the first button. False when it is neither.</summary>
    internal bool HearButton(string text, bool isDown)
    {
        string[] parts = text == "" ? ["0"] : text.Split(';');
        int time = 0;
        if (!TryRead(parts[0], out int button) || parts.Length > 2 || parts.Length == 2 && !TryRead(parts[1], out time))
            return false;

        switch (isDown, parts.Length)
        {
            case (true, 1): InputDown(button); break;
            case (true, _): InputDown(button, time); break;
            case (_, 1): InputUp(button); break;
            default: InputUp(button, time); break;
        }

        return true;

        static bool TryRead(string word, out int number) =>
            int.TryParse(word, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out number);
    }

    private void Release(int button)
    {
        pressed = released = null;
        InputUp(button);
    }

    /// <param name="There">Hundredths of a second of the sender's clock.</param>
    /// <param name="Here">The same of this computer's. The two are never compared.</param>
    private readonly record struct InputEntry(int Button, int There, int Here);
}
