using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Content.Screens.People;
using Kerbline.Engine.Interface;
using Velmorin.Networking;
using Velmorin.UI;
using VirovovIror.Multiplayer;
using VirovovIror.Vehicles;

namespace Kerbline.Content.Screens.Together;

/// <summary>A bay of the car park: the car of a player and who he is, or that it is free.</summary>
public sealed class PlayerInfoData : Behaviour
{
    public SceneObject taken = null!;
    public SceneObject free = null!;
    public KerbStripe background = null!;
    public PictureWidget selectedCar = null!;
    public PlateWidget plate = null!;
    public Face playerPicture = null!;
    public Label playerName = null!;
    public RankShield playerRank = null!;
    public Label you = null!;
    public WorldMedal medal = null!;

    /// <param name="player">Null: nobody yet.</param>
    public void UpdatePlayerInfo(IPlayer? player)
    {
        (taken.Active, free.Active) = (player != null, player == null);
        if (player == null)
            return;

        bool isMe = player == Networking.myPlayer;
        var color = MultiplayerModule.GetPlayerColor(player);
        (background.First, background.Second) = (color, Color.Lerp(color, Color.White, 0.72f));
        plate.Style = new PlateStyle(Color.Hex(0x0A101C, 0.92f))
        {
            Radius = Style.CardRadius,
            Edge = isMe ? Palette.Text : Color.White.WithAlpha(0.14f),
            EdgeWidth = isMe ? 3 : 2
        };
        string vehicle = Value(player, MultiplayerModule.PlayerVehiclePropertyKey) as string ?? "";
        selectedCar.Picture = VehiclePictures.Of(KnownVehicle(vehicle), VehicleSide.Front);
        playerPicture.Show(Players.AsPerson(player));
        playerName.SetTextDirectly(Players.NameOf(player));
        playerRank.Rank = Value(player, MultiplayerModule.PlayerRankPropertyKey) as int? ?? 1;
        you.Object.Active = isMe;
        medal.Medal = Value(player, MultiplayerModule.PlayerTopPlaceKey) as int? ?? 0;
        medal.Object.Active = medal.Medal > 0;
    }

    private static object? Value(IPlayer player, string key) => player.GetPlayerProperty(key);

    /// <summary>Another player's game may have cars that this one does not know.</summary>
    internal static string KnownVehicle(string id) =>
        Velmorin.Items.ItemsGroup<VehicleInfo>.GetItem(id) != null ? id : Velmorin.Items.ItemsGroup<VehicleInfo>.DefaultID ?? id;
}
