namespace Kerbline.Content.Screens.Hud;

/// <summary>What Vera says to each bump. Nothing twice in a drive: when she has said it all, only the thing is named.</summary>
internal sealed class BumpRemarks
{
    private static readonly string[][] all =
    [
        ["crashCarWarnInfo", "bumpCar2", "bumpCar3", "bumpCar4", "bumpCar5"],
        [
            "crashOtherWarnInfo", "bumpOther2", "bumpOther3", "bumpOther4", "bumpOther5", "bumpOther6", "bumpOther7", "bumpOther8",
            "bumpOther9"
        ]
    ];

    private readonly HashSet<string> said = [];

    /// <summary>A new drive begins.</summary>
    public void Forget() => said.Clear();

    /// <param name="reason">Text key, as the rules have it.</param>
    /// <param name="thing">Text key of what was hit; null: it has no name.</param>
    public string Next(string reason, string? thing)
    {
        string? next = all.First(remarks => remarks[0] == reason).FirstOrDefault(said.Add);
        return (thing, next) switch
        {
            (null, null) => "",
            (null, _) => Core.Locale.GetString(next),
            (_, null) => Core.Locale.GetString(thing),
            _ => Core.Locale.GetStringFormat("bumpInto", Core.Locale.GetString(thing), Core.Locale.GetString(next))
        };
    }
}
