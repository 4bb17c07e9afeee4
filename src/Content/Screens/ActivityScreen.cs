using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;
using Velmorin.UI.DefinedWindows;
using VirovovIror.UI;

namespace Kerbline.Content.Screens;

/// <summary>Darkens everything while the game waits.</summary>
internal static class ActivityScreen
{
    public static void Build(SceneObject root) => root.Window<ActivityWindow>("Activity", WindowGroups.System, (_, page) =>
    {
        var veil = page.Add<PlateWidget>("Veil").Covering(new Margins(-2));
        veil.Style = new PlateStyle(Style.Veil);
        page.Held(0.5f, 0.5f).Add<Spinner>("Spinner").At(960 - 60, 540 - 60, 120, 120);
    });
}
