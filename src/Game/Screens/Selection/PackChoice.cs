using Garage;
using Velmorin.Networking;
using VirovovIror.Levels;
using VirovovIror.Missions;

namespace VirovovIror.UI;

/// <summary>What a press on a whole pack does, wherever the pack is shown.</summary>
internal static class PackChoice
{
    /// <summary>
    /// Opens its missions; buys it first when the player has the coins. In a room the master goes back instead, and the room holds the name as
    /// "LevelGroup", which nothing here reads. A match there plays what <see cref="Multiplayer.MultiplayerModule.MissionPackKey"/> says.
    /// </summary>
    public static void Press(MissionPack pack, string unlockSound)
    {
        if (pack.IsFreeRoam)
        {
            DriveFreely(pack);
            return;
        }

        if (pack.IsLocked)
        {
            Buy(pack, unlockSound);
            return;
        }

        GameplaySettings.MissionPack.Value = pack;
        GameplaySettings.Mission.Value = pack.Missions?.FirstOrDefault();
        GameplaySettings.VehicleId.Value = GarageConfigDataManager.Instance.Config.GetSelectedVehicleId(pack.VehicleTypeAllowed);
        if (GameplaySettings.GameplayType.Value == GameplayType.AsyncMultiplayer && Networking.isMasterClient)
        {
            Core.RequestBack();
            Networking.SetRoomProperty("LevelGroup", pack.PackName);
            return;
        }

        Core.UI.ShowWindow(WindowKeys.Levels);
    }

    public static void DriveFreely(MissionPack pack)
    {
        if (pack.IsLocked)
            return;

        GameplaySettings.MissionPack.Value = pack;
        GameplaySettings.Mission.Value = pack.Missions?.FirstOrDefault();
        LevelLoader.LoadLevel();
    }

    /// <summary>Without the coins the player is told how to get them.</summary>
    public static void Buy(MissionPack pack, string unlockSound) => PayQuestion.Ask(pack.PackNameKey, () =>
    {
        if (Core.Store.TryItemPurchaseForCurrency(pack.PackNameKey, 1))
            Core.Audio.Play(unlockSound);
        else
            Core.UI.ShowWindow(WindowKeys.NotEnoughCoins);
    }, pack.PackNameLocaleKey); // a town has another name than the missions that come with it
}
