using Kerbline.Content.Sceneries;
using VirovovIror.Controls;
using VirovovIror.Gameplay;
using VirovovIror.Traffic;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Map;

/// <summary>Shows the scenery of the running level, and explains the signs that are on it.</summary>
public sealed class TownMapWindow : MapModal
{
    public TownGround ground = null!;
    public TownNames names = null!;

    /// <summary>Beside the map, one for each of the marks.</summary>
    public SceneObject[] lines = [];
    public GPSMarker[] marks = [];

    /// <summary>Only in free drive.</summary>
    public SceneObject tapHelp = null!;

    /// <summary>Nothing happens when there is no such scenery.</summary>
    public void Show(string? scenery)
    {
        if (SceneryCatalogue.Map(scenery, PlayerInput.Instance.ReverseSteering.Value) is not { } map)
            return;

        (ground.Map, names.Names) = (map, map.Names);
        ShowTown(map.Town);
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
        tapHelp.Active = tap.Enabled;
        Show(GameManager.Instance?.lastLoadedScenery);
    }

    protected override void Frame()
    {
        base.Frame();
        for (int i = 0; i < lines.Length; i++)
            lines[i].Active = marks[i].Object.Active;
    }
}
