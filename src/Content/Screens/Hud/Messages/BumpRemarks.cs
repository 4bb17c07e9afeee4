namespace Kerbline.Content.Screens.Hud;

/// <summary>
/// What Vera says to each bump. Nothing twice in a drive: when she has said it all, only the thing is named. She begins anywhere, and the next
/// drive goes on where the last one ended, so that each does not begin with the same joke.
/// </summary>
internal sealed class BumpRemarks
{
    // The first one of a kind names it.
    public const string OnCars = "crashCarWarnInfo", OnLooseThings = "bumpLoose1", OnPeople = "bumpPerson1";

    private static readonly string[][] all =
    [
        [OnCars, "bumpCar2", "bumpCar3", "bumpCar4", "bumpCar5"],
        [
            "crashOtherWarnInfo", "bumpOther2", "bumpOther3", "bumpOther4", "bumpOther5", "bumpOther6", "bumpOther7", "bumpOther8",
            "bumpOther9"
        ],
        [OnLooseThings, "bumpLoose2", "bumpLoose3", "bumpLoose4", "bumpLoose5"],
        [OnPeople, "bumpPerson2", "bumpPerson3"]
    ];

    // For each kind: the next remark, and how many this drive has heard.
    private readonly int[] next = [.. all.Select(remarks => Chance.Looks.Range(0, remarks.Length))];
    private readonly int[] heard = new int[all.Length];

    /// <summary>A new drive begins.</summary>
    public void Forget() => Array.Clear(heard);

    /// <param name="reason">Text key of the first remark of a kind.</param>
    /// <param name="thing">Text key of what was hit; null: it has no name.</param>
    public string Next(string reason, string? thing)
    {
        int kind = Array.FindIndex(all, remarks => remarks[0] == reason);
        string? remark = heard[kind]++ < all[kind].Length ? all[kind][next[kind]++ % all[kind].Length] : null;
        return (thing, remark) switch
        {
            (null, null) => "",
            (null, _) => Core.Locale.GetString(remark),
            (_, null) => Core.Locale.GetString(thing),
            _ => Core.Locale.GetStringFormat("bumpInto", Core.Locale.GetString(thing), Core.Locale.GetString(remark))
        };
    }
}
