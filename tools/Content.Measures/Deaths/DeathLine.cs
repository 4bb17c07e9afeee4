using System.Globalization;

namespace Kerbline.Content.Measures.Deaths;

/// <summary>What a player says before and after each of his deeds.</summary>
/// <param name="What">One of the words below.</param>
/// <param name="Detail">Number of the lesson or the day.</param>
/// <param name="Earned">Coins that he owes to missions and days alone.</param>
/// <param name="Copies">Files of saved games.</param>
/// <param name="SoundCopies">Those that can be read.</param>
/// <param name="Gifts">That have ever come.</param>
/// <param name="Errors">That the game has logged in this life.</param>
public sealed record DeathLine(string What, long Detail, long Earned, int Copies, int SoundCopies, int Gifts, int Errors)
{
    public const string Begun = "begun", Idle = "idle", Bonus = "bonus", Mission = "mission";

    public static DeathLine Read(string line)
    {
        string[] words = line.Split(' ');
        int Number(int place) => int.Parse(words[place], CultureInfo.InvariantCulture);
        return new DeathLine(words[0], Number(1), Number(2), Number(3), Number(4), Number(5), Number(6));
    }

    public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"{What} {Detail} {Earned} {Copies} {SoundCopies} {Gifts} {Errors}");
}
