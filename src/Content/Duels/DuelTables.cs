using System.Collections.Immutable;
using Kerbline.Content.Screens.People;
using OBRIN;
using TarvoStore;

namespace Kerbline.Content.Duels;

/// <summary>
/// Stakes, leagues, faces and words of duels. Which missions belong to a stake stands in the service's stakes.json.
/// </summary>
internal static class DuelTables
{
    public const string FacesPath = "People/Faces/";

    private static readonly ImmutableArray<string> leagues =
        ["leagueBronze", "leagueSilver", "leagueGold", "leagueGlass", "leagueMaster"];

    public static BettingConfig MakeSection() => new()
    {
        bettingCurrency = StoreKeys.Coins,
        isMatchmakingBotWithNoInternetEnabled = false, // what practice partners drive lies in the service
        stakeLevels =
        [
            new StakeLevel { levelId = "0", levelName = "stakeFun", isNoStakeLevel = true },
            new StakeLevel { levelId = "1", levelName = "stakeSide", stakeAmount = 50 },
            new StakeLevel { levelId = "2", levelName = "stakeMain", stakeAmount = 150, requiredLevelToUnlock = 4 },
            new StakeLevel { levelId = "3", levelName = "stakeRing", stakeAmount = 400, requiredLevelToUnlock = 8 },
            new StakeLevel { levelId = "4", levelName = "stakeMotorway", stakeAmount = 1000, requiredLevelToUnlock = 14 },
            new StakeLevel { levelId = "5", levelName = "stakeNight", stakeAmount = 2000, requiredLevelToUnlock = 20 },
        ],
        leagues = [.. leagues.Select((name, index) => new League { index = index, leagueName = name, reward = 150 * (index + 1) })],
        avatarsGroup = new VanityItemsGroup
        {
            groupId = "faces",
            groupName = "faces",
            picturesPath = FacesPath,
            items = [.. Faces.All.Select((face, id) => new VanityItem
            {
                id = id,
                pictureName = face.PictureName,
                isAlwaysAvailable = id < 6,
                rarity = (VanityItemRarity)Math.Clamp((id - 4) / 2, 0, 3),
            })],
        },
        messages = ["talkLuck", "talkWell", "talkClose", "talkAgain", "talkThanks", "talkOops", "talkCar", "talkBye"],
    };

    /// <summary>A page joins here when its classes and its template are there.</summary>
    public static OBRINWindowConfig MakeWindows() => new();
}
