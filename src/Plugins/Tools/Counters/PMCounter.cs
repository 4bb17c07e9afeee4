using Kerbline.Engine.Interface;

namespace PM;

/// <summary>A small read-out over the game, at one of nine places. A press on it begins anew.</summary>
public abstract class PMCounter : Behaviour
{
    private const float Lines = 1.3f; // heights of the letters

    private PMTouchArea? touchArea;
    private CounterPlate? plate;

    /// <summary>Where the configuration wants it.</summary>
    public DisplayPositionEnum displayPosition { get; protected set; } = DisplayPositionEnum.BottomLeft;

    public bool IsShown => plate.Alive() != null;

    /// <summary>Share of the screen's width.</summary>
    protected float counterWidthRatio { get; init; } = 0.2f;

    protected int displayLinesCount { get; init; } = 4;

    public void Show()
    {
        Reset();
        plate = plate.Alive() ?? CounterPlate.Make(GetType().Name);
        touchArea!.Enabled = true;
        RecalculateScreen();
    }

    public void Hide()
    {
        if (plate.Alive() is { } shown)
            World.Destroy(shown.Object.GetInParents<Sheet>()!.Object);

        plate = null;
        touchArea?.Enabled = false;
    }

    /// <summary>Such as "TLEFT". Anything else means the lower right.</summary>
    public static DisplayPositionEnum GetDisplayPosition(string remoteParameterName)
    {
        int place = PMParamValues.PM_COUNTER_POS.All.IndexOf(PluginManager.GetRemoteParameter(remoteParameterName).ToUpperInvariant());
        return place < 0 ? DisplayPositionEnum.BottomRight : (DisplayPositionEnum)place;
    }

    public abstract void Reset();

    protected abstract void UpdateParameters();

    protected void Write(string text) => plate.Alive()?.Write(text);

    protected override void Created()
    {
        touchArea = Object.Add<PMTouchArea>();
        touchArea.Enabled = false;
        touchArea.AreaTouchUpEvent += Reset;
        PlatformPluginManager.ConfigurationWasChangedEvent += UpdateParameters;
        Display.Resized += RecalculateScreen;
    }

    protected override void Destroyed()
    {
        PlatformPluginManager.ConfigurationWasChangedEvent -= UpdateParameters;
        Display.Resized -= RecalculateScreen;
        Hide();
    }

    protected void RecalculateScreen()
    {
        if (plate.Alive() is not { } shown)
            return;

        float letters = PMDeviceInfo.GetFontSizeForGUI(), height = letters * Lines * (displayLinesCount + 1) / Display.Height;
        int place = (int)displayPosition;
        Vector2 size = new(counterWidthRatio, height), corner = new(place % 3 / 2f * (1 - size.X), place / 3 / 2f * (1 - size.Y));
        shown.Place(corner, size, letters / Display.Height);
        touchArea!.SetAreaToMonitor(corner.X * Display.Width, corner.Y * Display.Height, size.X * Display.Width, size.Y * Display.Height);
    }

    private sealed class CounterPlate : Widget
    {
        private static readonly Color ground = new(0, 0.5f, 0.5f, 0.8f);

        private TextStyle style = new(20);
        private string[] lines = [];

        public static CounterPlate Make(string name)
        {
            var ground = new SceneObject(name + " plate");
            World.KeepAcrossLoads(ground);
            ground.Add<Sheet>(made => (made.Order, made.TakesPointers) = (OverlayLayers.TrialMark, false));
            return ground.Get<Area>()!.Add<CounterPlate>("Plate");
        }

        public void Write(string text)
        {
            lines = text.Split('\n');
            Redraw();
        }

        /// <summary>All as shares of the screen.</summary>
        public void Place(Vector2 corner, Vector2 size, float letters)
        {
            var whole = Object.GetInParents<Sheet>()!.Size;
            Area.SetFromTop(corner.X * whole.X, corner.Y * whole.Y, size.X * whole.X, size.Y * whole.Y);
            style = new TextStyle(letters * whole.Y);
            Redraw();
        }

        protected override void Paint(Painter painter, Vector2 size)
        {
            painter.Fill(new Rect(0, 0, size.X, size.Y), ground);
            for (int i = 0; i < lines.Length; i++)
                painter.Text(lines[i], style, new Vector2(size.X / 2, size.Y - (i + 1.1f) * style.Size * Lines), Color.White, TextAlign.Centre);
        }
    }
}

public enum DisplayPositionEnum
{
    TopLeft = 0,
    TopCenter = 1,
    TopRight = 2,
    MiddleLeft = 3,
    MiddleCenter = 4,
    MiddleRight = 5,
    BottomLeft = 6,
    BottomCenter = 7,
    BottomRight = 8,
}
