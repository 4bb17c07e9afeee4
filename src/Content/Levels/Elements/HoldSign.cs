using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;
using Velmorin.UI;

namespace Kerbline.Content.Levels.Elements;

/// <summary>What to do over a place in which the vehicle has to stand for a while: a word edged in red, then the seconds edged in green.</summary>
internal sealed class HoldSign : Widget
{
    /// <summary>Pixels at 1 m; it becomes smaller with the distance.</summary>
    private const float LetterSize = 640;

    /// <summary>Metres; from farther off it would be seen through the houses between.</summary>
    private const float Farthest = 45;

    private static readonly TextStyle letters = TextStyles.Strong(LetterSize);

    private Label? label;

    public HoldSign() => Live = true; // it moves all the time

    public static void Build(SceneObject root)
    {
        var area = root.GetOrAdd<Area>();
        (area.Size, area.Pivot) = (new Vector2(4 * LetterSize, 1.5f * LetterSize), new Vector2(0.5f, 0.5f));
        root.Add<HoldSign>();
        var text = area.Text(Caption.Plain(""), letters, Color.White).Covering();
        (text.Align, text.Live) = (TextAlign.Centre, true);
    }

    protected override void Started() => label = Object.GetInChildren<Label>();

    /// <summary>Whoever stands already, but beside the place, is told the way there; a "stop" would keep him from it.</summary>
    protected override void Frame()
    {
        const float standing = 0.22f; // m/s
        bool isNear = Transform.LocalScale.X > 1 / Farthest;
        bool stands = GameManager.Instance?.Vehicle.Alive() is { } vehicle && MathF.Abs(vehicle.Velocity) < standing;
        label?.Object.Active = isNear && (IsRunning || !stands);
    }

    protected override void Paint(Painter painter, Vector2 size)
    {
        if (label is not { Object.Active: true, text: { Length: > 0 } words })
            return;

        float width = MathF.Max(letters.Measure(words).X + 0.7f * LetterSize, size.Y);
        var plate = new Rect((size.X - width) / 2, 0, width, size.Y);
        painter.Fill(plate, Palette.HudPlate(0).Fill, radius: size.Y / 4);
        painter.Frame(plate, IsRunning ? Palette.Go : Palette.Stop, size.Y / 14, radius: size.Y / 4);
    }

    /// <summary>The seconds, or the word at their end.</summary>
    private bool IsRunning => label?.text is { Length: 1 } or "GO!";
}
