using Kerbline.Content.Goods;
using Kerbline.Content.Vehicles;
using Velmorin.Networking;

namespace Kerbline.Content.Matches;

/// <summary>Others see a player's car in the colour that he chose for it.</summary>
internal sealed class MatchPaint : Behaviour
{
    /// <summary>Of a player: number of the colour.</summary>
    private const string key = "#Paint";

    private NetworkingView view = null!; // from Started on

    /// <summary>Null: the vehicle's own.</summary>
    public static Color? Of(IPlayer player) => ColorOf(player.GetPlayerProperty(key));

    protected override void Started()
    {
        view = Object.Get<NetworkingView>()!;
        if (view.isMine)
        {
            Networking.myPlayer?.SetPlayerProperty(key, Paints.NumberFor(GameplaySettings.VehicleId.Value ?? ""));
            return;
        }

        Listen(() => Networking.PlayerPropertyChangedEvent += Follow, () => Networking.PlayerPropertyChangedEvent -= Follow);
        if (Networking.GetPlayer(view.ownerID) is { } owner)
            Follow(owner, key, owner.GetPlayerProperty(key));
    }

    private static Color? ColorOf(object? number) => Paints.All.FirstOrDefault(paint => paint.Number == number as int?)?.Color;

    private void Follow(IPlayer player, string changed, object? value)
    {
        if (changed == key && player.actorID == view.ownerID && ColorOf(value) is { } color
            && Object.GetInChildren<VehicleFigure>() is { } figure)
            figure.Paint = color;
    }
}
