using Kerbline.Content.Sounds.Signal;
using static Kerbline.Content.Sounds.Interface.Chime;

namespace Kerbline.Content.Sounds.Interface;

/// <summary>Small answers to the player's hand. Going up means yes, on, forward; going down means no, off, back.</summary>
internal static class ButtonSounds
{
    public static Sound Move() => Dry((Strike.Ring((1046, 0.006, 1), (2600, 0.003, 0.35)), 0, 0.6), (Wood("C6", 0.016), 0, 0.2));

    public static Sound Click() =>
        Dry((Strike.Click(2400, 0.002, 301), 0, 0.2), (Wood("F5", 0.03), 0, 0.65), (Wood("C6", 0.045), 0.042, 0.8));

    public static Sound Back() =>
        Dry((Strike.Click(1600, 0.002, 302), 0, 0.15), (Wood("C6", 0.025), 0, 0.55), (Wood("F5", 0.045), 0.05, 0.8));

    public static Sound SwitchOn() =>
        Dry((Strike.Ring((1800, 0.004, 1), (900, 0.006, 0.7)), 0, 0.45), (Wood("D6", 0.035), 0.028, 0.6));

    public static Sound SwitchOff() =>
        Dry((Strike.Ring((1300, 0.004, 1), (650, 0.006, 0.7)), 0, 0.45), (Wood("G5", 0.035), 0.028, 0.6));

    /// <summary>Two low, padded knocks: "not now", without scolding.</summary>
    public static Sound Error() => Dry(
        (Wood("F4", 0.05), 0, 0.6), (Wood("F3", 0.05), 0, 0.8),
        (Wood("D4", 0.06), 0.11, 0.6), (Wood("D3", 0.06), 0.11, 0.9));

    public static Sound WindowOpens() => Dry(
        (Breeze(0.3, 500, 2400, 305), 0, 0.35), (Piano("C5", 0.15, 0.25), 0.06, 0.45), (Piano("G5", 0.15, 0.25), 0.1, 0.4));

    public static Sound WindowCloses() => Dry(
        (Breeze(0.26, 2200, 450, 306), 0, 0.35), (Piano("G5", 0.1, 0.2), 0.02, 0.35), (Piano("C5", 0.12, 0.2), 0.06, 0.4));
}
