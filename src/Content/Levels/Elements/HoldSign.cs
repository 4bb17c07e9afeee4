using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;

namespace Kerbline.Content.Levels.Elements;

/// <summary>The seconds over a place in which the vehicle has to stand for a while.</summary>
internal static class HoldSign
{
    /// <summary>Pixels at 1 m; it becomes smaller with the distance.</summary>
    private const float LetterSize = 560;

    public static void Build(SceneObject root)
    {
        var area = root.GetOrAdd<Area>();
        (area.Size, area.Pivot) = (new Vector2(4 * LetterSize, LetterSize), new Vector2(0.5f, 0.5f));
        var letters = TextStyles.Strong(LetterSize) with { Edge = Palette.Ink, EdgeWidth = LetterSize / 16 };
        var text = area.Text(Caption.Plain(""), letters, Color.White).Covering();
        text.Align = TextAlign.Centre;
        text.Live = true; // it moves all the time
    }
}
