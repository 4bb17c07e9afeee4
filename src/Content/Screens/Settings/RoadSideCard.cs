using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;
using Velmorin.UI;

namespace Kerbline.Content.Screens.Settings;

/// <summary>One side of the road to drive on, as a picture. The chosen one has an amber edge and a tick.</summary>
public sealed class RoadSideCard : Toggle, IFocusShape
{
    public PlateWidget plate = null!;
    public Label caption = null!;
    public RoadSidePicture picture = null!;

    Area IFocusShape.MarkedArea => Area;

    float IFocusShape.MarkGap => 9;

    float IFocusShape.MarkRadius => Style.CardRadius;

    protected override void MarkChanged(bool isOn, bool atOnce) => Dress(State);

    protected override void Flipped() => ScreenSounds.Play(ScreenSounds.Click);

    protected override void StateChanged(ControlState state, bool atOnce) => Dress(state);

    private void Dress(ControlState state)
    {
        var rest = Color.Hex(state == ControlState.Hovered ? 0x1F2D47 : 0x131D2F);
        plate.Style = new PlateStyle(isOn ? Color.Hex(0x283754) : rest)
        {
            Radius = Style.CardRadius,
            Edge = isOn ? Palette.Main : Palette.Edge,
            EdgeWidth = isOn ? 3 : 2,
        };
        caption.Color = isOn ? Palette.Text : Palette.SoftText;
        picture.IsChosen = isOn;
    }
}

/// <summary>A road that runs away from the player, with a car in its lane.</summary>
public sealed class RoadSidePicture : Sign
{
    private const float height = 100;
    private const float roadSquare = 146;
    private const float carSquare = 26;
    private const string road = "M0 100L62 0H84L146 100Z";
    private const string body = "M3 13L6 4.5Q6.6 3 8.2 3H17.8Q19.4 3 20 4.5L23 13Q25 13.5 25 16V21H1V16Q1 13.5 3 13Z";
    private const string glass = "M6.2 11.5L8 6.2Q8.3 5.4 9.2 5.4H16.8Q17.7 5.4 18 6.2L19.8 11.5Z";

    private static readonly PerRun<Outline> roadShape = new(() => Outline.Parse(road, roadSquare)!);
    private static readonly PerRun<Outline> bodyShape = new(() => Outline.Parse(body, carSquare)!);
    private static readonly PerRun<Outline> glassShape = new(() => Outline.Parse(glass, carSquare)!);

    public bool IsLeft { get; set => Change(ref field, value); }

    public bool IsChosen { get; set => Change(ref field, value); }

    protected override void Paint(Painter painter, Vector2 size)
    {
        painter.Move(Vector2.Zero, scale: size.Y / height);
        painter.Shape(roadShape.Value, new Rect(0, height - roadSquare, roadSquare, roadSquare), Color.Hex(IsChosen ? 0x101828 : 0x0D1422));
        foreach (var (y, length, width) in (ReadOnlySpan<(float, float, float)>)[(10, 26, 4.6f), (46, 18, 3.2f), (72, 10, 2.2f), (88, 6, 1.6f)])
            painter.Fill(new Rect(roadSquare / 2 - width / 2, y, width, length), Color.Hex(IsChosen ? 0xC9D5E8 : 0x5F7299));

        PaintCar(painter, new Rect(IsLeft ? 32 : 78, 8, 36, 36));
        painter.Back();
    }

    private void PaintCar(Painter painter, Rect place)
    {
        float unit = place.Width / carSquare;
        foreach (float x in (ReadOnlySpan<float>)[2.5f, 19])
            painter.Fill(new Rect(place.X + x * unit, place.Y + 2.5f * unit, 4.5f * unit, 5 * unit), Palette.DeepInk, 1.5f);

        painter.Shape(bodyShape.Value, place, IsChosen ? Palette.Main : Color.Hex(0x66799F));
        painter.Shape(glassShape.Value, place, Color.Hex(0x1A2438));
        foreach (float x in (ReadOnlySpan<float>)[3, 18])
            painter.Fill(new Rect(place.X + x * unit, place.Y + 8.5f * unit, 5 * unit, 2.4f * unit), Color.Hex(IsChosen ? 0xE8432F : 0xB4536B), 1);
    }
}
