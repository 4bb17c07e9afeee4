using VirovovIror;
using VirovovIror.Missions;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Developer;

/// <summary>Turns through all packs, also those that the player does not own.</summary>
public sealed class PlainMenuWindow : MenuWindow
{
    public MissionList list = null!;
    public Label pack = null!;

    private static List<MissionPack> Packs =>
        MissionPacksConfigNode.Current.MissionPacks.FindAll(pack => pack is { IsMultiplayer: false, Missions.Length: > 0 });

    [Callable]
    public void Turn(int steps)
    {
        var packs = Packs;
        int place = packs.FindIndex(known => known.PackName == GameplaySettings.MissionPack.Value?.PackName);
        var next = packs[(place + steps + packs.Count) % packs.Count];
        GameplaySettings.Choose(next.PackName, next.Missions![0].missionName);
        Show(next);
        list.ReloadList();
    }

    protected override void OnWillShow()
    {
        base.OnWillShow();
        if (GameplaySettings.MissionPack.Value is { IsMultiplayer: false, Missions.Length: > 0 } chosen)
        {
            Show(chosen);
            return;
        }

        var first = Packs[0];
        GameplaySettings.Choose(first.PackName, first.Missions![0].missionName);
        Show(first);
    }

    private void Show(MissionPack shown) => pack.SetText(shown.PackNameLocaleKey);
}
