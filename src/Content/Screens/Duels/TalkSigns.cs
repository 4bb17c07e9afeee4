using Kerbline.Content.Look;
using Kerbline.Engine.Interface;

namespace Kerbline.Content.Screens.Duels;

/// <summary>Signs that players can send each other, by number. New ones come at the end.</summary>
internal static class TalkSigns
{
    public static IReadOnlyList<(Func<Outline> Icon, Color Color)> All { get; } = Array.AsReadOnly<(Func<Outline>, Color)>(
    [
        (() => Icons.Star, Palette.Main), (() => Icons.Trophy, Palette.Main), (() => Icons.Comfort, Palette.Go),
        (() => Icons.Horn, Palette.Info), (() => Icons.Bump, Palette.Stop), (() => Icons.Speed, Palette.Special),
    ]);

    /// <summary>One that this game does not know becomes the first.</summary>
    public static Outline Of(int number) => All[number >= 0 && number < All.Count ? number : 0].Icon();
}
