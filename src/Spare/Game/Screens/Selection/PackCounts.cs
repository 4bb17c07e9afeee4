using VirovovIror.Missions;

namespace VirovovIror.UI;

public static class PackCounts
{
    extension(ChooseMissionWindow)
    {
        /// <summary>Packs that the player may drive.</summary>
        public static int UnlockedCount() => MissionPacksConfigNode.Current.MissionPacks.Count(pack => !pack.IsLocked);
    }
}
