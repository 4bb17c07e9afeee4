using VirovovIror.Missions;

namespace VirovovIror.UI;

/// <summary>Over the whole game; drives without a task do not count.</summary>
public class MissionCountForAllGameModes : MissionCount
{
    protected override IEnumerable<MissionPack> Packs =>
        MissionPacksConfigNode.Current.MissionPacks.Where(pack => pack is { IsComingSoon: false, IsFreeRoam: false });
}
