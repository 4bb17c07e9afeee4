using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;

namespace Kerbline.Content.Screens;

/// <summary>
/// A line at the upper edge, over everything, as long as nothing can be saved: the disk is full, the player's folder takes no files,
/// or another program holds one. Meanwhile it tries again and again.
/// </summary>
public sealed class SavingMark : Behaviour
{
    private const int overAllWindows = 1002;
    private const float secondsBetweenTries = 4;
    private const float width = 900;
    private const float height = 40;

    private Area line = null!;

    /// <summary>Once, when the framework has started. Who cannot save should know it before he earns something.</summary>
    public static void Open()
    {
        var root = new SceneObject("Saving mark");
        World.KeepAcrossLoads(root);
        root.Add<SavingMark>();
    }

    protected override void Created()
    {
        Object.Add<Sheet>(sheet => (sheet.Order, sheet.TakesPointers) = (overAllWindows, false));
        line = Object.GetOrAdd<Area>().Held(0.5f, 1);
        var plate = line.Add<PlateWidget>("Plate").At((1920 - width) / 2, -height, width, 2 * height);
        (plate.Style, plate.TakesPointer) = (new PlateStyle(Palette.Stop) { Radius = Style.BadgeRadius }, false);
        line.Text("cannotSave", Style.Body with { Size = 25, Weight = 700 }, Palette.Ink).Centred(960, height / 2, width - 40);
        line.Object.Active = false;
    }

    protected override void Started() => RunTask(Try());

    protected override void Frame() => line.Object.Active = Prefs.CannotSave;

    private static IEnumerator<Wait> Try()
    {
        while (true)
        {
            Prefs.SaveLater();
            yield return Wait.RealSeconds(secondsBetweenTries);
            yield return Wait.Until(() => Prefs.CannotSave);
        }
    }
}
