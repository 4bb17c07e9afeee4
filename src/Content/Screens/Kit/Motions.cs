using Kerbline.Engine.Animation;
using Kerbline.Engine.Interface;
using Velmorin.Effects;
using Velmorin.Effects.Internal;
using Velmorin.UI;

namespace Kerbline.Content.Screens.Kit;

/// <summary>How windows come and go. Every window fades; screens rise a little, pop-ups grow.</summary>
public static class Motions
{
    /// <summary>Ground that a screen needs below its edge, because it begins so much lower.</summary>
    public const float Rise = 32;

    private const float popupStart = 0.94f;
    private const float hudTime = 0.15f;

    /// <summary>Fast at first, then it settles.</summary>
    private static Curve Settling => new(new CurveKey(0, 0, 2, 2), new CurveKey(1, 1, 0, 0));

    internal static void AddTo(Window window)
    {
        window.showTransitionTime = window is HudWindow ? hudTime : Style.ScreenTime;
        List<EffectorData> parts = [new AlphaEffectorData { StartAlpha = 0, EndAlpha = 1 }];
        if (window is StandardWindow and not ModalWindow)
            parts.Add(new SlideEffectorData { Offset = new Vector3(0, -Rise, 0), Direction = SlideDirection.Custom });

        window.Object.Add<Effect>(effect => Fill(effect, parts));
    }

    /// <summary>The panel grows to its size while its window fades in.</summary>
    internal static void Grow(Area panel, Window? window, bool isUnasked)
    {
        if (window != null)
            (window.showTransitionTime, window.hideTransitionTime, window.equalTransitionTime) =
                (isUnasked ? Style.UnaskedTime : Style.PopupTime, Style.PopupTime, false);

        var growth = new ScaleEffectorData
        {
            UseUnifiedScale = true,
            UseRelativeScale = true,
            UnifiedFrom = popupStart,
            UnifiedTo = 1,
        };
        panel.Object.Add<Effect>(effect => Fill(effect, [growth]));
    }

    private static void Fill(Effect effect, List<EffectorData> parts)
    {
        effect.controlMode = ControlMode.Transition;
        effect.data = new EffectData { mainEffectCurve = Settling, effectorData = parts };
    }
}
