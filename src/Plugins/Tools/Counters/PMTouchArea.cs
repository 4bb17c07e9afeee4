using Kerbline.Engine.Input;
using Velmorin.Hosting;

namespace PM;

/// <summary>Watches one rectangle of the screen for fingers and clicks that end there.</summary>
public sealed class PMTouchArea : Behaviour
{
    /// <summary>Pixels from the upper left.</summary>
    public Rect monitoredArea { get; private set; }

    public event PMAction? AreaTouchUpEvent;

    /// <summary>One without a size changes nothing.</summary>
    public void SetAreaToMonitor(float x, float y, float width, float height)
    {
        if (width > 0 && height > 0)
            monitoredArea = new Rect(x, y, width, height);
    }

    /// <param name="position">Pixels from the lower left.</param>
    public bool IsTouchInArea(Vector2 position) => monitoredArea.Contains(GetPosition4GUI(position));

    public static Vector2 GetPosition4GUI(Vector2 position) => position with { Y = Display.Height - position.Y };

    protected override void Frame()
    {
        foreach (var touch in TouchScreen.Touches)
        {
            if (touch.Phase == TouchPhase.Ended && IsTouchInArea(touch.Position))
                Tell();
        }

        if (TouchScreen.Touches.Length == 0 && Mouse.WentUp(MouseButton.Left) && IsTouchInArea(Mouse.Position))
            Tell();
    }

    private void Tell() => EachHandler.Call(AreaTouchUpEvent, handler => handler());
}
