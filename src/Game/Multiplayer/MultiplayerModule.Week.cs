using OBRIN;
using PluginAgents;
using Velmorin.Networking;
using VirovovIror.Missions;

namespace VirovovIror.Multiplayer;

/// <content>Which scenery is played this week.</content>
public partial class MultiplayerModule
{
    /// <summary>From the configuration, for others who work out when a week begins. Nothing here uses the two.</summary>
    public static int weekOffset => State.weekOffset;

    public static int dayOffset => State.dayOffset;

    /// <summary>The service names the week.</summary>
    public static bool IsOBRINInitialized() => MultiplayerState.isInitialized;

    /// <summary>Null when there are no packs for matches.</summary>
    public static MissionPack? GetWeeklyMissionPack()
    {
        if (IsOBRINInitialized())
        {
            string category = WeeklyCategory();
            return State.Packs.FirstOrDefault(pack => pack.PackName.Contains(category, StringComparison.Ordinal))
                ?? State.Packs.FirstOrDefault();
        }

        if (!State.isQueueRefreshed)
            RefreshSceneryQueue();

        return State.Packs.ElementAtOrDefault(State.sceneryQueue.FirstOrDefault()) ?? State.Packs.FirstOrDefault();
    }

    public static MissionPack? GetMissionPackByName(string name) => State.Packs.FirstOrDefault(pack => pack.PackName == name);

    /// <summary>Empty without the service.</summary>
    public static string WeeklyCategory() => IsOBRINInitialized() ? RemapWeekMode(MultiplayerState.weekMode) : "";

    public static string RemapWeekMode(string weekMode) => weekMode switch
    {
        "Canada" => "LakeSide",
        "California" => "Halvesk",
        "Aspen" => "WinterHills",
        _ => weekMode
    };

    public static string CategoryToMap(string category) => Core.Plugins.Config.GetParameter("OBRIN_CATEGORY_" + category, category);

    /// <summary>Name of its scenery in the player's language.</summary>
    public static string TranslatedWeeklyCategory(string category) =>
        Core.Locale.GetString("scenery" + RemapWeekMode(CategoryToMap(category).Replace("TimesSquare", "", StringComparison.Ordinal)));

    public static string TranslatedWeeklyCategory() => TranslatedWeeklyCategory(WeeklyCategory());

    /// <summary>The lobby was opened from a menu.</summary>
    public static void OnShowMultiplayer()
    {
        if (IsOBRINInitialized())
            Betting.CheckRewards();
    }

    private static void RefreshSceneryQueue()
    {
        State.isQueueRefreshed = true;
        int[] queue = PluginManagerUtil.GetRemoteParamIntArray(RemoteParamName.MULTI_SCENERY_QUEUE) ?? [];
        int[] known = [.. queue.Where(index => index >= 0 && index < State.Packs.Count)];
        if (known.Length > 0)
            State.sceneryQueue = [.. known];

        State.weekOffset = PluginManagerUtil.GetRemoteParameterInt(RemoteParamName.MULTI_WEEK_OFFSET, weekOffset);
        State.dayOffset = PluginManagerUtil.GetRemoteParameterInt(RemoteParamName.MULTI_DAY_OFFSET, dayOffset);
    }

    /// <summary>What the lobby shows, and what a match that begins here plays.</summary>
    public static bool ChooseWeeklyPack() => Choose(GetWeeklyMissionPack()?.PackName);

    /// <summary>The pack that the room plays; false, with a line in the log, when this game has no such pack.</summary>
    private static bool Choose(string? packName)
    {
        if (packName == null || GetMissionPackByName(packName) is not { Missions: [var mission, ..] } pack)
        {
            Log.ErrorFormat("There is no pack \"{0}\" for matches.", packName);
            return false;
        }

        GameplaySettings.MissionPack.Value = pack;
        GameplaySettings.Mission.Value = mission;
        GameplaySettings.SceneryName.Value = mission.sceneryName;
        return true;
    }
}
