using Kerbline.Content.Look;
using Kerbline.Engine.Interface;

namespace Kerbline.Content.Showroom;

/// <summary>The driving display with invented values, to see what the interface can do and what it costs.</summary>
public sealed class SampleHud : Behaviour
{
    private const int Switches = 8;

    private SpeedHand hand = null!;
    private TextWidget time = null!;
    private TextWidget points = null!;
    private PlateWidget gain = null!;
    private SpeedDial dial = null!;
    private IconWidget left = null!;
    private IconWidget right = null!;
    private readonly SwitchTile[] switches = new SwitchTile[Switches];

    /// <summary>As shown, in the unit of the display.</summary>
    public float Speed { get; set; } = 42;

    public float Seconds { get; set; } = 78.25f;

    public int Comfort { get; set; } = 260;

    /// <summary>0 P, 1 R, 2 N, 3 D.</summary>
    public int Gear { get => dial.Gear; set => dial.Gear = value; }

    public void Blink(bool toLeft, bool toRight) =>
        (left.Color, right.Color) = (toLeft ? Palette.Go : Palette.Edge, toRight ? Palette.Go : Palette.Edge);

    /// <param name="index">From the left: engine, belt, lights, left, hazard, right, wipers, horn.</param>
    /// <param name="on">Coloured.</param>
    public void Light(int index, bool on) => switches[index].IsOn = on;

    /// <summary>The display over the showroom.</summary>
    public static IEnumerable<float> Build(Scene scene)
    {
        foreach (float share in Floor.Build(scene))
            yield return share;

        new SceneObject("Driving display").Add<SampleHud>();
    }

    protected override void Created()
    {
        Object.GetOrAdd<Sheet>().Order = 1;
        var screen = Object.GetOrAdd<Area>();
        AddTurns(screen.Corner("Turns", 0, 1));
        AddComfort(screen.Corner("Comfort", 0.5f, 1));
        AddButtons(screen.Corner("Buttons", 1, 1));
        AddMap(screen.Corner("Map", 0, 0));
        AddSwitches(screen.Corner("Switches", 0.5f, 0));
        AddSpeed(screen.Corner("Speed", 1, 0));
    }

    protected override void Frame()
    {
        hand.Speed = Speed;
        Span<char> text = stackalloc char[16];
        int hundredths = (int)MathF.Round(Seconds * 100);
        text.TryWrite($"{hundredths / 6000}:{hundredths / 100 % 60:00}.{hundredths % 100:00}", out int length);
        time.SetText(text[..length]);
        text.TryWrite($"{(Comfort < 0 ? "−" : "+")}{Math.Abs(Comfort)}", out length);
        points.SetText(text[..length]);
        gain.Area.Size = new Vector2(226 * Math.Clamp(Comfort / 600f, 0, 1), 14);
    }

    private static void AddTurns(Area part)
    {
        var list = part.Plate("Turn list", 20, 48, 32, 400, 208);
        list.Plate("Turn", new PlateStyle(Palette.Main) { Radius = 14 }, 12, 12, 88, 88);
        list.Icon(Icons.TurnRight, Palette.Ink, 56, 56, 64, 2.3f);
        var distance = list.Text("40 m", TextStyles.Strong(66), Palette.Text, 118, 41, 200);
        distance.Parts = [new TextPart(2, 2, Color.Clear)];
        list.Text("m", TextStyles.Strong(36), Palette.SoftText, 192, 51, 60);
        list.Text("Turn right, Mill Street", TextStyles.Text(24), Palette.Text, 118, 88, 270);
        list.Plate("Line", new PlateStyle(Color.White.WithAlpha(0.12f)), 12, 114, 376, 2);
        AddTurn(list, Icons.TurnLeft, "120 m", "Harbour Road", 140);
        AddTurn(list, Icons.Destination, "260 m", "Car park", 180);
    }

    private static void AddTurn(Area list, Outline icon, string distance, string street, float middle)
    {
        list.Icon(icon, Palette.SoftText, 56, middle, 26);
        list.Text(distance, TextStyles.Strong(27), Palette.Text, 118, middle, 80);
        list.Text(street, TextStyles.Text(25), Palette.SoftText, 202, middle, 190).Overflow = TextOverflow.Dots;
    }

    private void AddComfort(Area part)
    {
        var bar = part.Plate("Comfort", 28, 608, 32, 704, 56);
        var track = new PlateStyle(Palette.Edge) { Radius = 7 };
        bar.Plate("Loss", track, 46, 21, 222, 14);
        bar.Plate("Gain", track, 444, 21, 226, 14);
        gain = bar.Plate("Reached", track with { Fill = Palette.Go }, 444, 21, 98, 14).Object.Get<PlateWidget>()!;
        gain.Live = true;
        gain.Area.Pivot = new Vector2(0, 0.5f);
        gain.Area.Position = new Vector2(444, -28);
        bar.Plate("End", new PlateStyle(Palette.DeepInk) { Radius = 15 }, 33, 13, 30, 30);
        bar.Icon(Icons.No, Palette.Stop, 48, 28, 22, 2.6f);
        bar.Icon(Icons.Star, Palette.Main, 557, 28, 42, 0);
        bar.Icon(Icons.Comfort, Palette.SoftText, 308, 28, 32);
        points = bar.Text("+260", TextStyles.Strong(42), Palette.Text, 334, 28, 100);
        points.Live = true;

        var clock = part.Plate("Time", 23, 868, 96, 184, 46);
        clock.Icon(Icons.Time, Palette.SoftText, 38, 23, 28);
        time = clock.Text("clock", TextStyles.Strong(33), Palette.Text, 60, 23, 110);
        time.Live = true;

        var news = part.Plate("News", 14, 733, 160, 454, 88);
        (news.Clips, news.ClipRadius) = (true, 14);
        news.Plate("Points", new PlateStyle(Palette.Go), 0, 0, 122, 88);
        news.Text("+40", TextStyles.Strong(50), Palette.Ink, 0, 44, 122, TextAlign.Centre);
        news.Text("SMOOTH BRAKING", TextStyles.Strong(34), Palette.Text, 150, 28, 290);
        news.Text("Your passengers thank you", TextStyles.Text(24), Palette.SoftText, 150, 64, 300);
    }

    private static void AddButtons(Area part)
    {
        (Outline Icon, string Key)[] buttons = [(Icons.Map, "M"), (Icons.Camera, "C"), (Icons.Pause, "Esc")];
        for (int i = 0; i < buttons.Length; i++)
        {
            var button = part.Plate(buttons[i].Key, 14, 1632 + 84 * i, 32, 72, 92);
            button.Icon(buttons[i].Icon, Palette.Text, 36, 34, 40);
            button.Text(buttons[i].Key, TextStyles.Strong(22), Palette.SoftText, 0, 69, 72, TextAlign.Centre);
        }

        var signal = part.Plate("Signal", 18, 1800, 136, 72, 190);
        Lamp(signal, Palette.Stop, 38, isOn: true);
        Lamp(signal, Palette.Main, 95, isOn: false);
        Lamp(signal, Palette.Go, 152, isOn: false);
    }

    private static void Lamp(Area signal, Color color, float middle, bool isOn)
    {
        var glow = new PlateStyle(isOn ? color : color.WithAlpha(0.2f)) { Radius = 21 };
        if (isOn)
            glow = glow with { Shadow = color.WithAlpha(0.6f), ShadowBlur = 18 };

        signal.Plate("Lamp", glow, 15, middle - 21, 42, 42);
    }

    private static void AddMap(Area part)
    {
        var frame = part.Add<Area>("Small map");
        frame.SetFromTop(48, 748, 300, 300);
        (frame.Clips, frame.ClipRadius) = (true, 20);
        frame.Add<SampleMap>("Ground").Area.Fill();
        frame.Add<SampleWay>("Way").Area.Fill();
        var north = frame.Plate("North", new PlateStyle(Palette.DeepInk) { Radius = 18 }, 13, 14, 36, 36);
        north.Text("N", TextStyles.Strong(25), Palette.Text, 0, 18, 36, TextAlign.Centre);
        var edge = new PlateStyle(Color.Clear) { Edge = Color.Hex(0x8FA3CC, 0.45f), EdgeWidth = 2, Radius = 20 };
        frame.Plate("Edge", edge, 0, 0, 300, 300);
    }

    private void AddSwitches(Area part)
    {
        var bar = part.Plate("Car switches", 18, 632, 956, 656, 92);
        Outline[] icons =
        [
            Icons.Engine, Icons.Belt, Icons.Lights, Icons.BlinkerLeft, Icons.Hazard, Icons.BlinkerRight, Icons.Wipers, Icons.Horn,
        ];
        const string keys = "EBLQZXVH";
        for (int i = 0; i < Switches; i++)
        {
            var tile = bar.Add<SwitchTile>($"Switch {keys[i]}");
            tile.Area.SetFromTop(16 + 80 * i, 8, 64, 76);
            tile.Begin(icons[i], keys[i], i < 3 ? Palette.Go : Palette.Main);
            tile.IsOn = i is < 3 or 5;
            switches[i] = tile;
        }
    }

    private void AddSpeed(Area part)
    {
        this.dial = part.Add<SpeedDial>("Dial");
        var dial = this.dial.Area;
        dial.SetFromTop(1716 - 156, 892 - 156, 312, 312);
        left = dial.Icon(Icons.BlinkerLeft, Palette.Edge, 52, 143, 44, 0);
        right = dial.Icon(Icons.BlinkerRight, Palette.Go, 260, 143, 44, 0);
        hand = dial.Add<SpeedHand>("Hand");
        hand.Area.Fill();

        var sign = part.Plate("Limit", new PlateStyle(Color.Hex(0x0A101C, 0.6f)) { Radius = 45 }, 1507, 745, 90, 90);
        sign.Plate("Rim", new PlateStyle(Color.Hex(0xD92B2B)) { Radius = 42 }, 3, 3, 84, 84);
        sign.Plate("White", new PlateStyle(Color.White) { Radius = 31 }, 14, 14, 62, 62);
        sign.Text("50", TextStyles.Strong(41), Palette.Ink, 0, 45, 90, TextAlign.Centre);
    }
}
