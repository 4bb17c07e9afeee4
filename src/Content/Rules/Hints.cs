using VirovovIror.Hints;

namespace Kerbline.Content.Rules;

/// <summary>Tips of the loading window: texts "loadingTip01" and so on.</summary>
internal static class Hints
{
    private const int Count = 13;

    public static HintsConfigNode MakeSection() => new()
    {
        hints = [.. Enumerable.Range(1, Count).Select(number => new Hint { hintLocaleKey = $"loadingTip{number:00}" })]
    };
}
