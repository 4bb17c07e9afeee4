using Kerbline.Content.Goods;
using Kerbline.Content.Screens.Kit;
using Kerbline.Content.Screens.People;
using Kerbline.Engine.Drawing;
using Kerbline.Engine.Interface;
using OBRIN;
using VirovovIror.Multiplayer;

namespace Kerbline.Content.Screens.Duels;

/// <summary>One of the two who drive against each other, with his car.</summary>
public sealed class DuelistSide : Behaviour
{
    public PictureWidget car = null!;
    public Portrait face = null!;
    public Label playerName = null!;
    public RankShield rank = null!;
    public Flag flag = null!;
    public WorldMedal medal = null!;
    public Label remark = null!;

    /// <param name="player">Null: nobody yet.</param>
    /// <param name="isMe">His car shows its right side.</param>
    public void Show(PlayerData? player, bool isMe)
    {
        Object.Active = car.Object.Active = player != null;
        if (player == null)
            return;

        face.Picture = isMe ? PlayerProfile.playerPicture : ResourcesManager.GetAvatar(player.id, player.userData);
        playerName.SetTextDirectly(player.name);
        rank.Rank = (player.level ?? 0) + 1;
        flag.Country = player.country ?? "";
        flag.Object.Active = flag.Country != "";
        medal.Medal = MultiplayerModule.MedalOf(CustomRecords.Read<BestRanks>(player.userData));
        medal.Object.Active = medal.Medal > 0;
        car.Picture = isMe
            ? VehiclePictures.OfOwn(PlayerCar.Own, VehicleSide.Front)
            : VehiclePictures.Of(PlayerCar.Of(player.id, player.userData), VehicleSide.FrontLeft);
        int wins = player.userData?.GetStats()?.consecutiveWins ?? 0;
        if (isMe)
            remark.SetText("opponentMine");
        else if (player.isPracticePartner)
            remark.SetText("opponentPartner");
        else if (wins > 1)
            remark.SetText("opponentTheirs", $"{wins}");
        else
            remark.SetText("empty", "");
    }
}

/// <summary>What somebody has reached.</summary>
public sealed class DrivenRun : Behaviour
{
    public PlateWidget plate = null!;
    public Label points = null!;
    public Label time = null!;

    /// <param name="score">Null: he still drives, or has given up.</param>
    /// <param name="hasLeft">He has given up.</param>
    public void Show(float? score, float? seconds, bool isBetter, bool hasLeft)
    {
        plate.Style = Look.Palette.HudPlate(18) with { Edge = isBetter ? Look.Palette.Go : Color.White.WithAlpha(0.18f), EdgeWidth = 3 };
        points.Color = isBetter ? Look.Palette.Go : Look.Palette.Text;
        points.SetTextDirectly(score is { } reached ? TextUtils.IntFormater(reached) : "–");
        time.SetTextDirectly(hasLeft ? Core.Locale.GetString("opponentLeft") : seconds is { } taken ? TextUtils.TimeFormater(taken) : "–");
    }
}

/// <summary>Something that one of the two says; gone after a while.</summary>
public sealed class SpokenWords : Behaviour
{
    private const float shownFor = 6; // seconds

    public IconWidget icon = null!;
    public Label text = null!;

    private double end;

    /// <param name="key">Null: a sign alone.</param>
    public void Say(string? key, Outline sign)
    {
        end = Clock.RealNow + shownFor;
        Object.Active = true;
        icon.Icon = sign;
        text.Object.Active = key != null;
        if (key != null)
            text.SetText(key);
    }

    protected override void Frame()
    {
        if (Clock.RealNow >= end)
            Object.Active = false;
    }
}

/// <summary>Faces that roll by while somebody is looked for.</summary>
public sealed class FaceReel : Behaviour
{
    private const float pace = 0.18f; // seconds for one

    public Face[] faces = [];

    protected override void Frame()
    {
        int first = (int)(Clock.RealNow / pace);
        for (int i = 0; i < faces.Length; i++)
            faces[i].Number = (first + i) % Faces.All.Count;
    }
}
