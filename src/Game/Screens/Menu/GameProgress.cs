using PluginAgents;
using Velmorin;
using Velmorin.Data.Preferences;

namespace VirovovIror.UI;

/// <summary>How far the player has come with vehicles, and which sceneries were opened from outside. An opened one stays open.</summary>
public sealed class GameProgress : CoreModule
{
    private const string carNameElement = "vehicle";
    private const int vehiclesCount = 20;

    private List<RemoteScenery> remoteSceneries = [];

    /// <summary>The highest numbered vehicle that the player owns; rewards of videos grow with it. Never goes down.</summary>
    public int gameProgress { get; private set; } = 1;

    public void CalculateProgress()
    {
        for (int number = vehiclesCount; number > 0; number--)
        {
            if (!Core.Store.IsItemPurchased($"{carNameElement}{number:00}"))
                continue;

            gameProgress = Math.Max(gameProgress, number);
            return;
        }
    }

    /// <summary>Opens what the outside parameters say, and reports each once.</summary>
    /// <param name="openAnyway">Parameters that count as true while nobody has said anything.</param>
    public void TakeRemoteUnlocks(params string[] openAnyway)
    {
        foreach (var scenery in remoteSceneries)
        {
            if (scenery.IsUnlocked || !PluginManagerUtil.GetRemoteParamBool(scenery.Parameter, openAnyway.Contains(scenery.Parameter)))
                continue;

            scenery.IsUnlocked.Value = true;
            Core.Plugins.Tracking.LogEvent(scenery.Event);
        }
    }

    /// <summary>The item is a scenery that was not opened from outside yet.</summary>
    internal bool IsHeldBack(string item) => remoteSceneries.Exists(scenery => scenery.Item == item && !scenery.IsUnlocked);

    protected override void Initialize()
    {
        CalculateProgress();
        Core.Store.ItemPurchaseSuccess += HandlePurchase;
        remoteSceneries =
        [
            new("SCENERY_UNLOCKED_NEWYORK", "newYorkUnlocked", "sceneryNewYork"),
            new("SCENERY_UNLOCKED_LASVEGAS", "lasVegasUnlocked", "sceneryLasVegas"),
            new("SCENERY_UNLOCKED_MIAMI", "miamiUnlocked", "sceneryMiami"),
            new("SCENERY_UNLOCKED_FROZENLAKE", "frozenLakeUnlocked", "sceneryFrozenLake"),
            new("FREE_ROAM_UNLOCKED", "freeRoamUnlocked", null),
            new("SCENERY_UNLOCKED_TOKYO", "tokyoUnlocked", "sceneryTokyo") { Event = "TOKYO_UNLOCKED" }
        ];
    }

    protected override void Deinitialize() => Core.Store.ItemPurchaseSuccess -= HandlePurchase;

    private void HandlePurchase(string item)
    {
        if (item.Contains(carNameElement, StringComparison.Ordinal))
            CalculateProgress();
    }

    /// <param name="Parameter">Of the outside configuration.</param>
    /// <param name="Flag">Where it is remembered.</param>
    /// <param name="Item">Store item; null: the parameter opens a mode.</param>
    private sealed record RemoteScenery(string Parameter, string Flag, string? Item)
    {
        public string Event { get; init; } = Parameter;

        public SmartProperty<bool> IsUnlocked { get; } = Core.Data.GetProperty(Flag, false, Persistence.CloudName);
    }
}
