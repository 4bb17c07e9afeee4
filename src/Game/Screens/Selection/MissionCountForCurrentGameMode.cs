using VirovovIror.Missions;

namespace VirovovIror.UI;

/// <summary>In the pack that is chosen.</summary>
public class MissionCountForCurrentGameMode : MissionCount
{
    protected override IEnumerable<MissionPack> Packs => GameplaySettings.MissionPack.Value is { } chosen ? [chosen] : [];
}
