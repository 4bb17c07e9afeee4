using Kerbline.Content.Promotion;
using Kerbline.Content.Screens.Promotion;
using Kerbline.Plugins.Outside;
using PM;
using VideoAdBehaviours;
using VirovovIror;

namespace Kerbline.Content.Adverts;

/// <summary>Which clip comes next: one about something that the player does not have, each in its turn.</summary>
internal sealed class OwnClips : IOwnClips
{
    private const string lastKey = "lastClip";

    public bool HasClip => IOwnThings.Current is { AreWelcome: true } && Core.UI?.GetWindow<ClipWindow>() != null;

    /// <summary>Once, when the framework has started.</summary>
    public static void Open() => IOwnClips.Current = new OwnClips();

    public void Show(string variant, Action<AdvertNews> end)
    {
        bool isForCoins = variant == AdvertPlaces.FreeCoins;
        int coins = isForCoins
            ? VideoForCurrency.GetVideoReward(variant)
            : VideoRewardMultiplier.GetSurplus(variant, AddCurrencyRewardAtEndOfGame.Instance?.Paid ?? 0);
        Core.UI.GetWindow<ClipWindow>()!.Play(Next(), coins, isForCoins, end);
    }

    private static OwnThing Next()
    {
        var all = OwnThing.All;
        var missing = all.Where(thing => !thing.IsOwned && OwnThings.IsNear(thing.Item)).ToList();
        var choice = missing.Count > 0 ? missing : [.. all.Where(thing => thing.WidePicture != null)];

        // Those with a picture first; after the last one it begins again.
        choice = [.. choice.OrderBy(thing => thing.WidePicture == null)];
        int last = choice.FindIndex(thing => thing.Item == Prefs.GetText(lastKey));
        var next = choice[(last + 1) % choice.Count];
        Prefs.Set(lastKey, next.Item);
        return next;
    }
}
