using OBRIN;
using TarvoStore;
using Velmorin.Networking;

namespace VirovovIror.Multiplayer;

/// <content>How a player shows himself to the others, and his colour, which the master gives.</content>
public partial class MultiplayerModule
{
    /// <summary>-1: none.</summary>
    public static int GetPlayerColorIndex(IPlayer? player) => player?.GetPlayerProperty(PlayerColorIndexKey) as int? ?? -1;

    /// <summary>White for one without.</summary>
    public static Color GetPlayerColor(IPlayer? player) => GetColorByIndex(GetPlayerColorIndex(player));

    public static Color GetColorByIndex(int index)
    {
        var colors = State.config.playerColors;
        return index >= 0 && index < colors.Count ? colors[index] : Color.White;
    }

    /// <summary>What the others see of this player from now on.</summary>
    private static void SetPlayerInfos(IPlayer player)
    {
        TellAccount();
        if (GameplaySettings.VehicleId.Value is { Length: > 0 } vehicle)
            player.SetPlayerProperty(PlayerVehiclePropertyKey, vehicle);

        TellRank();
        SetPlayerMedal(player);
    }

    /// <summary>Events bring ranks. All count with the same ones until the rewards are paid, so a new one is told when the next begins.</summary>
    internal static void TellRank() =>
        Networking.myPlayer?.SetPlayerProperty(PlayerRankPropertyKey, (int)Core.Store.GetCurrencyCount(StoreKeys.Rank));

    private static void SetPlayerMedal(IPlayer player) =>
        player.SetPlayerProperty(PlayerTopPlaceKey, MedalOf(PlayerProfile.GetCustomData<BestRanks>()));

    /// <summary>1 to 3 for a country, 4 to 6 for the world; 0: none.</summary>
    public static int MedalOf(BestRanks? best) => best switch
    {
        { world: >= 1 and <= 3 } => 7 - best.world,
        { country: >= 1 and <= 3 } => 4 - best.country,
        _ => 0
    };

    private static void ResetAvailableColors(int size)
    {
        State.availableColorIndex.Clear();
        State.availableColorIndex.AddRange(Enumerable.Range(0, size));
    }

    private static void AddPlayerColorIndex(IPlayer player)
    {
        int index = State.availableColorIndex is [var first, ..] ? first : -1;
        State.availableColorIndex.Remove(index);
        player.SetPlayerProperty(PlayerColorIndexKey, index);
        if (index < 0)
            Log.Warning("No available colors!");
    }

    /// <summary>Given again after those that nobody has had yet.</summary>
    private static void RemovePlayerColorIndex(IPlayer player)
    {
        int index = GetPlayerColorIndex(player);
        if (index >= 0 && !State.availableColorIndex.Contains(index))
            State.availableColorIndex.Add(index);
    }

    /// <summary>A new master counts anew; of two with the same colour the later one gets another.</summary>
    private static void RebuldPlayerColors()
    {
        ResetAvailableColors(State.config.playerColors.Count);
        var without = Networking.players.Where(player => !State.availableColorIndex.Remove(GetPlayerColorIndex(player))).ToArray();
        foreach (var player in without)
            AddPlayerColorIndex(player);
    }

    private static void OnPlayerPropertyChangedEvent(IPlayer player, string key, object? value)
    {
        bool isOwn = player.actorID == Networking.myID;
        if (key == PlayerScorePropertyKey && isOwn)
            State.lostScore = value;

        if (key == PlayerPictureHashKey && isOwn)
            State.lostFace = value;

        if (key == PlayerFBIDPropertyKey)
            RequestPlayerPicture(player);

        if (key == PlayerColorIndexKey && value is int index && !Networking.isMasterClient)
            State.availableColorIndex.Remove(index);

        if (key == PlayerStartedKey && value is true && player.actorID != Networking.myID)
            State.rest.Ask();
    }
}
