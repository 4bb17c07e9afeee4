using Kerbline.Content.Sounds.Music;
using Kerbline.Content.Sounds.Signal;
using static Kerbline.Content.Sounds.Interface.Chime;

namespace Kerbline.Content.Sounds.Interface;

/// <summary>Bells in a small room, in stereo: what the player has reached.</summary>
internal static class RewardSounds
{
    private static readonly string[] starTones = ["F5", "A5", "C6", "F6"];
    private static readonly string[] medalTones = ["F4", "C5", "F5"];

    public static Sound[] Coins()
    {
        var luck = new Luck(311);
        var parts = new List<(Sound, double, double)>();
        for (int coin = 0; coin < 7; coin++)
        {
            double pitch = luck.Between(0.92, 1.12);
            var ring = Strike.Ring(
                (2350 * pitch, 0.07, 0.8), (3980 * pitch, 0.09, 1), (5570 * pitch, 0.05, 0.6), (7900 * pitch, 0.025, 0.25));
            parts.Add((ring, 0.055 * coin + luck.Between(0, 0.02), 0.4 + 0.05 * coin));
        }

        return Wet(0.8, 0.3, [.. parts, (Bell("C6", 0.2, 0.4), 0.36, 0.55), (Bell("F6", 0.3, 0.4), 0.43, 0.55)]);
    }

    /// <summary>One coin, and two tones that say that it was worth it.</summary>
    public static Sound[] Coin() => Wet(0.5, 0.25,
    [
        (Strike.Ring((2350, 0.07, 0.8), (3980, 0.09, 1), (5570, 0.05, 0.6), (7900, 0.025, 0.25)), 0, 0.5),
        (Bell("C6", 0.12, 0.35), 0.03, 0.5),
        (Bell("G6", 0.25, 0.4), 0.1, 0.6)
    ]);

    /// <summary>The second goes on where the first stopped, the third crowns both.</summary>
    /// <param name="number">1 to 3.</param>
    public static Sound[] Star(int number)
    {
        int tones = number == 3 ? 4 : number;
        return Wet(1.1, 0.35,
        [
            (Breeze(0.14, 900, 4000, 320 + number), 0, 0.18),
            .. Enumerable.Range(0, tones).Select(i =>
                (Bell(starTones[i], 0.35, 0.6), 0.05 + 0.065 * i, i == number - 1 || i == 3 ? 0.9 : 0.5))
        ]);
    }

    /// <summary>Bronze has one tone, silver two, gold three and a shimmer.</summary>
    /// <param name="rank">1 to 3.</param>
    public static Sound[] Medal(int rank)
    {
        var parts = new List<(Sound, double, double)> { (Strike.Thump(80, 0.07), 0, 0.5) };
        for (int i = 0; i < rank; i++)
        {
            parts.Add((Bell(medalTones[i], 0.6, 0.7), 0.15 * i, 0.8));
            parts.Add((Piano(medalTones[i], 0.6, 0.7), 0.15 * i, 0.5));
        }

        if (rank == 3)
            parts.AddRange(Later(0.36, Row(Instruments.Bell, 0.06, 0.35, "A5", "C6", "F6", "A6")));
        return Wet(1.4, 0.4, [.. parts]);
    }

    public static Sound[] RankUp() => Wet(1.7, 0.4,
    [
        .. Row(Instruments.Bell, 0.085, 0.55, "F4", "A4", "C5", "F5", "A5", "C6"),
        .. Together(Instruments.ElectricPiano, 0.52, 1.1, 0.5, "F4", "A4", "C5", "G5"),
        (Strike.Thump(58, 0.14), 0.52, 0.7),
        (Breeze(0.5, 700, 5000, 331), 0.02, 0.16),
        .. Later(0.6, Row(Instruments.Bell, 0.05, 0.2, "C6", "D6", "F6", "A6"))
    ]);

    public static Sound[] Passed() => Wet(1.4, 0.35,
    [
        (Strike.Thump(66, 0.1), 0, 0.9),
        (Strike.Click(420, 0.014, 332), 0, 0.4),
        .. Together(Instruments.ElectricPiano, 0.05, 0.7, 0.55, "F4", "C5", "F5"),
        .. Together(Instruments.Bell, 0.05, 0.6, 0.3, "A5", "C6"),
        .. Together(Instruments.Bell, 0.2, 0.6, 0.4, "C6", "F6")
    ]);

    /// <summary>Falls by two steps and stays calm: try again.</summary>
    public static Sound[] NotPassed() => Wet(1.4, 0.3,
    [
        (Strike.Thump(60, 0.12), 0, 0.9),
        (Strike.Click(330, 0.016, 333), 0, 0.35),
        .. Together(Instruments.ElectricPiano, 0.05, 0.35, 0.4, "D4", "A4"),
        .. Together(Instruments.ElectricPiano, 0.32, 0.7, 0.36, "C4", "G4"),
        (Piano("F3", 0.7, 0.3), 0.32, 0.4)
    ]);

    /// <summary>The head of the menu's tune.</summary>
    public static Sound[] Congratulations() => Wet(1.8, 0.4,
    [
        .. Row(Instruments.Bell, 0.13, 0.7, "C5", "D5", "F5"),
        (Bell("G5", 0.3, 0.6), 0.65, 0.7),
        (Bell("A5", 1, 0.7), 0.84, 0.9),
        .. Together(Instruments.ElectricPiano, 0.84, 1.4, 0.5, "F4", "A4", "C5", "D5"),
        (Strike.Thump(60, 0.12), 0.84, 0.7)
    ]);

    /// <summary>The bar of experience fills: a bright stair of one second.</summary>
    public static Sound[] Experience() => Wet(1.1, 0.3,
    [
        .. Row(Instruments.Marimba, 0.075, 0.45, "F4", "G4", "A4", "C5", "D5", "F5", "G5", "A5", "C6", "D6", "F6", "G6"),
        (Breeze(1, 400, 3500, 334), 0, 0.2)
    ]);

    /// <summary>A lock opens.</summary>
    public static Sound[] Unlocked() => Wet(1.5, 0.4,
    [
        (Strike.Ring((480, 0.012, 1), (1250, 0.008, 0.6)), 0, 0.6),
        (Strike.Thump(110, 0.03), 0.09, 0.6),
        .. Together(Instruments.Bell, 0.12, 0.8, 0.4, "F5", "C6"),
        .. Together(Instruments.Bell, 0.27, 0.9, 0.5, "A5", "F6")
    ]);

    private static IEnumerable<(Sound, double, double)> Later(
        double seconds, IEnumerable<(Sound Sound, double At, double Gain)> parts) =>
        parts.Select(part => (part.Sound, part.At + seconds, part.Gain));
}
