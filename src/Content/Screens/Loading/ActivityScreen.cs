using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;
using Velmorin.UI;
using Velmorin.UI.DefinedWindows;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Loading;

/// <summary>Blocks everything for a moment, with a turning ring.</summary>
internal static class ActivityScreen
{
    private const int marks = 12;
    private const float radius = 52;

    public static void Build(SceneObject root) => root.Window<ActivityWindow>("Activity", WindowGroups.System, (_, page) =>
    {
        var veil = page.Add<PlateWidget>("Veil").Covering();
        veil.Style = new PlateStyle(Style.Veil);
        veil.Object.Add<SafeAreaStretch>();
        var middle = page.Held(0.5f, 0.5f).Add<Area>("Ring").At(960 - radius, 540 - radius, 2 * radius, 2 * radius);
        middle.Object.Add<LoadingHandler>(ring =>
        {
            (ring.radius, ring.rotationSpeed) = (radius, 0.8f);
            ring.fragments = [.. Enumerable.Range(0, marks).Select(_ => AddMark(middle))];
        });
    });

    private static LoadingFragment AddMark(Area ring)
    {
        var mark = ring.Add<PlateWidget>("Mark");
        (mark.Style, mark.Color) = (new PlateStyle(Color.White) { Radius = 9 }, Palette.Main);
        mark.Area.Size = new Vector2(18);
        return mark.Object.Add<LoadingFragment>();
    }
}
