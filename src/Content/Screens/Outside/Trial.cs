using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;
using Velmorin.UI;

namespace Kerbline.Content.Screens.Outside;

/// <summary>
/// How everything looks that stands for somebody else's program: purple head, name of the stand-in, and what it answers. So nobody
/// takes it for the game, or for the real thing.
/// </summary>
internal static class Trial
{
    public const float HeadHeight = 60;

    /// <summary>A window of a stand-in, in the middle of the screen.</summary>
    /// <param name="page">The window's own area.</param>
    /// <param name="name">Of the stand-in.</param>
    /// <param name="about">What the program asked it for; at the right end of its head.</param>
    /// <returns>The panel; its content begins below <see cref="HeadHeight"/>.</returns>
    public static Area OutsidePanel(this Area page, Caption name, Caption about, float width, float height)
    {
        var panel = page.Popup(width, height);
        panel.OutsideHead(name, about, width);
        panel.Rim(Palette.Special, 2, Style.PanelRadius);
        return panel;
    }

    /// <summary>The head alone, for stand-ins that fill the screen.</summary>
    public static void OutsideHead(this Area panel, Caption name, Caption about, float width, float radius = Style.PanelRadius)
    {
        var clip = panel.Add<Area>("Head").At(0, 0, width, HeadHeight);
        clip.Clips = true;
        var band = clip.Add<PlateWidget>("Band").At(0, 0, width, HeadHeight + radius);
        band.Style = new PlateStyle(Palette.Special) { Radius = radius };
        var left = clip.Row(16).At(28, 0, width / 2, HeadHeight);
        left.Icon(Icons.Tools, Palette.Ink, 2.2f).Wish(30, 30);
        left.Text(name, TextStyles.Strong(30, 0.012f), Palette.Ink).Capitals();
        clip.Text(about, TextStyles.Bold(24) with { Width = 80 }, Palette.Ink.WithAlpha(0.8f)).FromRight(width - 28, HeadHeight / 2, width / 2);
    }

    /// <summary>What the stand-in can be told to answer, in place of the good answer.</summary>
    public static void OtherAnswers(this Area row, params ReadOnlySpan<Caption> answers)
    {
        foreach (var answer in answers)
            row.SecondButton(answer).Wish(height: 72, least: 120).caption!.Style = TextStyles.Strong(28, 0.012f);
    }
}
