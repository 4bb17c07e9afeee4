using Kerbline.Engine.Interface;

namespace Kerbline.Content.Screens.Hud;

/// <summary>Nobody reads two things at once: Vera's words step back while a fault is told, and come again.</summary>
public sealed class HintPause : Element
{
    /// <summary>A second.</summary>
    private const float fading = 6;

    private PointsNews? news;

    public ElementGroup words = null!;

    protected override void Frame()
    {
        news ??= Core.UI.GetWindow<PointsNews>();
        bool isFaultTold = news is { IsHidden: false, Message.points: < 0 };
        words.Opacity = Maths.MoveTowards(words.Opacity, isFaultTold ? 0 : 1, fading * Clock.Delta);
    }
}
