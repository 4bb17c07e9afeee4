using System.Globalization;
using Kerbline.Engine.Drawing;
using OBRIN;
using Velmorin.Networking;
using Velmorin.Plugins.Social;

namespace VirovovIror.Multiplayer;

/// <content>The account that a player may have in a network of friends: the others see his first name and his picture.</content>
public partial class MultiplayerModule
{
    /// <summary>Pixels of a picture, in both directions.</summary>
    private const int avatarSize = 64;

    private static IFacebook Account => Core.Plugins.Social.Facebook;

    /// <summary>Null: he has none, or it is still on its way.</summary>
    public static Picture? GetPlayerPicture(IPlayer? player) => player != null ? State.playerProfilePicture.GetValueOrDefault(player) : null;

    /// <summary>After signing in or out, or with a newly chosen name, the others hear the other one.</summary>
    private static void TellAccount()
    {
        if (Networking.myPlayer is not { } own)
            return;

        string id = Account.IsLoggedIn() ? Account.GetUserId() : "";
        if (id != "" || own.GetPlayerProperty(PlayerFBIDPropertyKey) != null)
            own.SetPlayerProperty(PlayerFBIDPropertyKey, id);

        string name = PlayerProfile.myNickname;
        own.SetPlayerProperty(PlayerNamePropertyKey, name != "" ? name : $"Guest_{own.actorID}"); // in the own network perhaps no service has named him
        if (id == "")
            return;

        Account.GraphRequest($"/{id}?fields=first_name", (_, answer) =>
        {
            bool isCurrent = Networking.myPlayer == own && Account.IsLoggedIn();
            if (isCurrent && answer is IReadOnlyDictionary<string, object> known && known.GetValueOrDefault("first_name") is string { Length: > 0 } name)
                own.SetPlayerProperty(PlayerNamePropertyKey, name);
        });
        foreach (var player in Networking.players.Where(player => player != own))
            RequestPlayerPicture(player); // only who is signed in himself may ask
    }

    private static void RequestPlayerPicture(IPlayer player)
    {
        RemovePlayerPictureData(player);
        if (player.GetPlayerProperty(PlayerFBIDPropertyKey) is not string { Length: > 0 } || !Account.IsLoggedIn())
            return;

        State.pictureQueue.Add(player);
        AskForNextPicture();
    }

    private static void RemovePlayerPictureData(IPlayer player)
    {
        State.playerProfilePicture.Remove(player);
        State.pictureQueue.Remove(player);
        if (State.pictureOf == player)
            HavePicture(player, null);
    }

    private static void ForgetPictures()
    {
        State.playerProfilePicture.Clear();
        State.pictureQueue.Clear();
        State.pictureOf = null;
    }

    /// <summary>One after the other.</summary>
    private static void AskForNextPicture()
    {
        if (State.pictureOf != null || State.pictureQueue is not [var player, ..])
            return;

        State.pictureQueue.RemoveAt(0);
        State.pictureOf = player;
        string id = Uri.EscapeDataString(player.GetPlayerProperty(PlayerFBIDPropertyKey) as string ?? "");
        string size = avatarSize.ToString(CultureInfo.InvariantCulture);
        Account.GraphRequest($"/{id}/picture?redirect=0&width={size}&height={size}", (fault, answer) =>
        {
            if (State.pictureOf != player)
                return; // he has left, or it answers twice

            var data = (answer as IReadOnlyDictionary<string, object>)?.GetValueOrDefault("data") as IReadOnlyDictionary<string, object>;
            if (data?.GetValueOrDefault("is_silhouette") is not true && data?.GetValueOrDefault("url") is string link)
            {
                PicturesCache.GetPicture(link, (picture, _) => HavePicture(player, picture), _ => HavePicture(player, null));
                return;
            }

            if (data == null)
                Log.Warning($"### Request failed! Skip for player: {player.actorID}");
            else if (data.GetValueOrDefault("is_silhouette") is not true)
                Log.Warning("### GetPicture error, url missing");

            HavePicture(player, null);
        });
    }

    private static void HavePicture(IPlayer player, Picture? picture)
    {
        if (State.pictureOf != player)
            return;

        State.pictureOf = null;
        if (picture != null)
            State.playerProfilePicture[player] = picture;

        AskForNextPicture();
    }
}
