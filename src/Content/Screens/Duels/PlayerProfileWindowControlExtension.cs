using Kerbline.Content.Goods;
using Kerbline.Content.Look;
using Kerbline.Content.Screens.Duels;
using Kerbline.Content.Screens.Kit;
using Kerbline.Content.Screens.People;
using Kerbline.Engine.Interface;
using Velmorin.Items;

namespace OBRIN;

/// <summary>Adds rank, medals, car and the last duels; its buttons fit whose page it is.</summary>
public sealed class PlayerProfileWindowControlExtension : PlayerProfileWindowControl
{
    public Label title = null!;
    public Portrait face = null!;
    public Label country = null!;
    public WorldMedal worldMedal = null!;
    public WorldMedal countryMedal = null!;
    public RankShield rank = null!;
    public Label rankName = null!;

    /// <summary>Only on the player's own page.</summary>
    public SceneObject own = null!;
    public PictureWidget car = null!;
    public Label carName = null!;
    public Label duelsTitle = null!;
    public SceneObject noDuels = null!;

    /// <summary>In place of figures that would all be 0.</summary>
    public SceneObject newcomer = null!;
    public ScrollableList duels = null!;
    public PlateButton flagButton = null!;
    public PlateButton giftButton = null!;
    public PlateButton anewButton = null!;
    public PlateButton main = null!;

    [Callable]
    public void MainButton()
    {
        if (isUserPlayerProfile)
            AvatarButton();
        else if (Displayed is { } player)
            ChallengeFriendsWindowControl.Challenge(player);
    }

    [Callable]
    public void SendGift()
    {
        if (Displayed is not { } player)
            return;

        GiftManager.Send(GiftType.Standard, player.id);
        giftButton.ShowGift(player.id);
    }

    protected override void Fill()
    {
        if (Displayed is not { } player)
            return;

        bool isMine = isUserPlayerProfile;
        if (isMine)
            title.SetText("duelsProfile");
        else
            title.TellOf("empty", player.name);

        face.Ring = isMine ? Palette.Info : PlayerColors.All[1];
        country.SetTextDirectly(player.isPracticePartner ? Core.Locale.GetString("opponentPartner") : player.country ?? "");
        ShowMedals(CustomRecords.Read<BestRanks>(player.userData));
        rank.Rank = (player.level ?? 0) + 1;
        rankName.SetText("menuRank", $"{rank.Rank}");
        own.Active = isMine;
        string vehicle = PlayerCar.Of(player.id, player.userData);
        car.Picture = isMine ? VehiclePictures.OfOwn(vehicle, VehicleSide.Front) : VehiclePictures.Of(vehicle, VehicleSide.Front);
        carName.SetText(ItemsGroup<VehicleInfo>.GetItem(vehicle)?.DisplayNameKey ?? "menuGarage");
        ShowDuels(isMine ? DuelHistory.All : DuelHistory.Against(player.id));
        duelsTitle.SetText(isMine ? "profileLast" : "profileBetween");
        flagButton.Object.Active = isMine;
        anewButton.Object.Active = isMine && MultiplayerSettings.Enviroment == Enviroment.Test;
        giftButton.Object.Active = !isMine && FriendList.All.Any(friend => friend.id == player.id);
        giftButton.ShowGift(player.id);
        main.caption!.SetText(isMine ? "profileLook" : "profileChallenge");
        main.icon!.Icon = isMine ? Icons.Person : Icons.Duel;
    }

    private void ShowMedals(BestRanks? best)
    {
        (worldMedal.Medal, countryMedal.Medal) = (best is { world: >= 1 } ? 7 - best.world : 0, best is { country: >= 1 } ? 4 - best.country : 0);
        (worldMedal.Object.Active, countryMedal.Object.Active) = (worldMedal.Medal > 0, countryMedal.Medal > 0);
    }

    private void ShowDuels(IEnumerable<PastDuel> past)
    {
        PastDuel[] all = [.. past];
        newcomer.Active = all.Length == 0 && statisticsValues is [{ value: "0 / 0" }, ..];
        statisticsList.Object.Active = !newcomer.Active;
        noDuels.Active = all.Length == 0;
        duels.SetValue(all);
    }
}
