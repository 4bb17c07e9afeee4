using GameStateRecording.UI;
using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Animation;
using Kerbline.Engine.Interface;
using Velmorin.Effects;
using Velmorin.Effects.Internal;
using Velmorin.UI;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Hud;

/// <summary>What the parts of the driving display have in common. None of them takes the focus: the player's keys drive the car.</summary>
internal static class HudPieces
{
    /// <summary>Fast at first, then it settles.</summary>
    private static Curve Settling => new(new CurveKey(0, 0, 2, 2), new CurveKey(1, 1, 0, 0));

    /// <summary>Dark ground for signs and numbers. Pointers pass through, so that the view can be turned there, too.</summary>
    public static Area Plate(this Area parent, string name, float radius)
    {
        var plate = parent.Add<PlateWidget>(name);
        (plate.Style, plate.TakesPointer) = (Palette.HudPlate(radius), false);
        return plate.Area;
    }

    /// <summary>To the place where he parks.</summary>
    /// <param name="panel">Small; the piece itself may be larger.</param>
    public static Area GivesWay(this Area piece, Area? panel = null)
    {
        piece.Object.Add<ClearsPlace>(made => made.panel = panel ?? piece);
        return piece;
    }

    public static PlateWidget Field(this Area parent, string name, PlateStyle style)
    {
        var field = parent.Add<PlateWidget>(name);
        (field.Style, field.TakesPointer) = (style, false);
        return field;
    }

    /// <summary>Its place belongs to the timeline then.</summary>
    public static Area GoesWhileRewinding(this Area piece)
    {
        var fade = piece.Played(0.2f, new AlphaEffectorData { StartAlpha = 1, EndAlpha = 0 });
        piece.Object.Add<MakeImagesTransparentWithGameRecorderState>(part => part.effect = fade);
        return piece;
    }

    /// <summary>A number that changes often, painted over the kept picture.</summary>
    public static Label Running(this Label label)
    {
        label.Live = true;
        return label;
    }

    /// <summary>An effect that code plays.</summary>
    public static Effect Played(this Component piece, float seconds, params List<EffectorData> parts) => piece.Object.Add<Effect>(effect =>
    {
        effect.durationTime = seconds;
        effect.data = new EffectData { mainEffectCurve = Settling, effectorData = parts, behaviour = [new BehaviourData()] };
    });

    /// <summary>
    /// How a panel with words comes and goes: it is there after a moment, stays for the rest of its transition, and goes the same way. For
    /// windows that hide as soon as they are shown.
    /// </summary>
    /// <param name="window">Holds the panel.</param>
    /// <param name="panel">Slides.</param>
    /// <param name="seconds">Until it begins to go. That takes as long again, unless the window has a time of its own for it.</param>
    /// <param name="from">Units from its place.</param>
    public static void ComesForAWhile(this HudWindow window, Area panel, float seconds, Vector2 from)
    {
        const float arriving = 0.2f; // seconds
        window.showTransitionTime = seconds;
        float arrived = arriving / seconds;
        var curve = new Curve(new CurveKey(0, 0, 2 / arrived, 2 / arrived), new CurveKey(arrived, 1, 0, 0), new CurveKey(1, 1, 0, 0));
        panel.Object.GetOrAdd<ElementGroup>();
        foreach (var effect in window.Object.GetAllInChildren<Effect>(inactiveToo: true))
            World.DestroyNow(effect);

        panel.Object.Add<Effect>(effect =>
        {
            effect.controlMode = ControlMode.Transition;
            effect.data = new EffectData
            {
                mainEffectCurve = curve,
                effectorData =
                [
                    new AlphaEffectorData { StartAlpha = 0, EndAlpha = 1 },
                    new SlideEffectorData { Offset = new Vector3(from, 0), Direction = SlideDirection.Custom }
                ]
            };
        });
    }
}
