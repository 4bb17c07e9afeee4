using Kerbline.Content.Sceneries;
using Kerbline.Content.Sceneries.Map;
using Kerbline.Content.Screens.Kit;
using VirovovIror.Controls;
using VirovovIror.Gameplay;
using VirovovIror.Traffic;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Map;

/// <summary>Shows the scenery of the running level, and explains the signs that are on it.</summary>
public sealed class TownMapWindow : MapModal
{
    private MapName[] named = [];

    public TownGround ground = null!;
    public TownNames names = null!;
    public GPSMiniMap signs = null!;

    /// <summary>Beside the map, each in a line that says what it means.</summary>
    public MapSign[] legend = [];

    /// <summary>Shops, stations and whatever else has a name of its own. Each press leads there.</summary>
    public List<PlateButton> places = [];

    public GPSMapGetTarget guide = null!;
    public PlateButton leave = null!;

    /// <summary>Nothing happens when there is no such scenery.</summary>
    public void Show(string? scenery)
    {
        if (SceneryCatalogue.Map(scenery, PlayerInput.Instance.ReverseSteering.Value) is not { } map)
            return;

        (ground.Map, names.Names) = (map, map.Names);
        ShowTown(map.Town);
        const int besideSigns = 6; // that many leave room for gates, frames and other players
        named = [.. map.Names.Where(name => name.Room == 0).DistinctBy(name => name.TextKey)
            .Take(GameplaySettings.MissionPack.Value is { IsFreeRoam: true } ? places.Count : besideSigns)];
        foreach (var (i, row) in places.Index())
        {
            row.Object.Active = i < named.Length;
            if (i < named.Length)
                row.caption!.SetText(named[i].TextKey);
        }
    }

    /// <summary>To its entry: the name stands behind it, where another street may be nearer.</summary>
    [Callable]
    public void LeadTo(int place)
    {
        var at = MapPlane.ToWorld(named[place].At);
        var area = World.FindAll<ParkingArea>().Where(area => area.nameKey == named[place].TextKey).MinBy(area => Vector3.Distance(area.entry, at));
        guide.Lead(area?.entry ?? at);
    }

    protected override void Initialize()
    {
        base.Initialize();
        MarkerModifierChanged += ground.Redraw;
        MarkerModifierChanged += names.Redraw;
    }

    protected override void OnWillShow()
    {
        base.OnWillShow();
        leave.caption!.SetText(Core.UI.GetWindow(WindowKeys.Pause) is { IsHidden: false } ? "back" : "mapDriveOn");
        Show(GameManager.Instance?.lastLoadedScenery);
    }

    protected override void Frame()
    {
        base.Frame();
        foreach (var sign in legend)
            sign.Transform.Parent!.Object.Active = signs.Shows(thing => thing is MapMark mark && mark.sign == sign.Kind);
    }
}
