using Kerbline.Content.Goods;
using Kerbline.Content.Vehicles;
using Kerbline.Plugins.Outside;
using PM;
using TarvoStore;
using Velmorin.Items;
using VirovovIror.Missions;
using VirovovIror.Scoring;
using VirovovIror.States;
using VirovovIror.UI;

namespace Kerbline.Content.Promotion;

/// <summary>Tells promotion what the player has, and leads him to what he has not.</summary>
internal sealed class OwnThings : IOwnThings
{
    /// <summary>Missions after the lessons that somebody has passed before he hears of other things.</summary>
    private const int errandsFirst = 3;

    private bool hasDriven;

    public bool AreWelcome => hasDriven = hasDriven || ErrandsPassed >= errandsFirst;

    public bool IsMenuOpen => MenuRow.IsFree && Core.UI.GetCurrentFocusedWindow() is { Key: WindowKeys.MainMenu, IsEnabled: true };

    public bool Knows(string id) => Promoted.All.Any(thing => thing.Item == id);

    public bool IsOwned(string id) => Core.Store?.IsItemDefined(id) == true && Core.Store.IsItemPurchased(id);

    public IReadOnlyList<string> Missing => [.. Promoted.All.Select(thing => thing.Item).Where(id => !IsOwned(id) && IsNear(id))];

    public bool Open(string id)
    {
        if (!NewMenuWindow.IsFirstMapUnlocked())
            ShortMessage.Show(Core.Locale.GetString("menuGarageLater"));

        if (!OwnThing.CanBeOpened || OwnThing.Find(id) is not { } thing)
            return false;

        thing.Open();
        return true;
    }

    /// <summary>A vehicle that nobody has needed yet takes a tenth of a second to build.</summary>
    public Operation? Prepare(string picture) =>
        Promoted.All.FirstOrDefault(thing => thing.SignPath == picture) is { } shown && !VehicleCatalogue.Kept.Contains(shown.Vehicle)
            ? FrameTasks.Run(Build(shown.Vehicle))
            : null;

    /// <summary>The player can pay it, or it comes soon by itself.</summary>
    public static bool IsNear(string item)
    {
        if (Purse.HoldsPriceOf(item))
            return true;

        long rank = Core.Store.GetCurrencyCount(StoreKeys.Rank);
        return Promoted.All.Where(thing => thing.Rank > rank && !Core.Store.IsItemPurchased(thing.Item))
            .OrderBy(thing => thing.Rank).Take(PromotionLists.Near).Any(thing => thing.Item == item);
    }

    private static int ErrandsPassed =>
        (from pack in MissionPacksConfigNode.Current.MissionPacks
         where pack.IsAvailableLesson
         from difficulty in ItemsGroup<Difficulty>.GetAllIDs()
         from score in LevelScoreDataManager.Instance.LoadScoresForMissionPack(pack.PackName, difficulty)
         where score.StarCount > 0
         select score).Count();

    private static IEnumerator<Wait> Build(string vehicle)
    {
        var making = Background.Run(_ => VehicleCatalogue.Make(vehicle));
        yield return Wait.Until(() => making.IsDone);
        if (making.Result is { } made)
            VehicleCatalogue.Keep(made);
    }
}
