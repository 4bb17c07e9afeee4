using Kerbline.Content.Screens.Ending;
using Kerbline.Engine.Interface;
using VirovovIror.UI;

namespace Kerbline.Content.Levels;

/// <summary>The whole picture between the end of play and the end screen: a tap anywhere goes on.</summary>
internal sealed class EndView : ClearWidget
{
    /// <summary>Over the free view, under all windows.</summary>
    private const int order = -50;

    public static void Add()
    {
        var sheet = new SceneObject("End view").Add<Sheet>(sheet => sheet.Order = order);
        var surface = sheet.Object.GetOrAdd<Area>().Add<EndView>("Surface");
        surface.Area.Fill();
        // Once round the car as far as the time allows, and near enough to see its lamps flash.
        surface.Object.Add<EndGameAnimation>(view =>
            (view.animationYawChange, view.animationPitchChange, view.animationDistanceChange) = (26, 3, 1));
        surface.Object.Add<EndPhoto>();
    }
}
