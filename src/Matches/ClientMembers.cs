using Kerbline.Engine.Drawing;

namespace OBRIN;

/// <summary>Members of shared records that depend on who plays here.</summary>
public static class ClientMembers
{
    extension(Ranking row)
    {
        /// <summary>The player's own row.</summary>
        public bool isUser => row.id != "" && row.id == OBRINRequests.playerID;

        /// <summary>Null: he has none of his own, see <see cref="ResourcesManager.GetDefaultAvatarForPlayerID"/>.</summary>
        public string? pictureLink => row.isFacebook ? OBRINUtil.GetPictureURL(row.facebookId!) : null;

        /// <summary>Null while it is on its way, and when there is none.</summary>
        public Picture? sprite =>
            row.pictureLink is { } link ? PicturesCache.Find(link)
            : row.picturePath is { } path ? Assets.Load<Picture>(path)
            : null;
    }

    extension(GameConnectionData data)
    {
        /// <summary>The other player's id.</summary>
        public string opponentId => data.OpponentOf(OBRINRequests.playerID) ?? "";

        public bool IsOpponentBot => GameConnectionData.IsBot(data.opponentId);
    }

    extension(TotalRankings rankings)
    {
        public Ranking? userWorldRanking => rankings.world.FirstOrDefault(row => row.isUser);

        public Ranking? userCountryRanking => rankings.country.FirstOrDefault(row => row.isUser);
    }
}
