using Velmorin.UI;
using VirovovIror.Gameplay;

namespace Kerbline.Content.Screens.Hud;

/// <summary>Writes the level's time into the label beside it.</summary>
public sealed class RunningClock : Behaviour
{
    private Label? label;

    protected override void Frame()
    {
        if (GameManager.Instance is not { } level)
            return;

        label ??= Object.Get<Label>();
        int hundredths = (int)(level.ElapsedTime * 100);
        Span<char> text = stackalloc char[16];
        text.TryWrite($"{hundredths / 6000}:{hundredths / 100 % 60:00}.{hundredths % 100:00}", out int length);
        label!.SetText(text[..length]);
    }
}
