using Kerbline.Engine.Interface;

namespace Kerbline.Plugins.Outside;

/// <summary>A drawn advert of the maker. A press anywhere closes it.</summary>
internal sealed class HouseAdvert : Widget, IClickTarget
{
    private const float large = 400; // units from which it has room for more than a line

    private static readonly TextStyle name = TrialLook.Strong(150), line = TrialLook.Strong(44), small = TrialLook.Strong(40);

    public event Action? Pressed;

    public void Clicked(Pointer pointer) => Pressed?.Invoke();

    protected override void Paint(Painter painter, Vector2 size)
    {
        var whole = new Rect(0, 0, size.X, size.Y);
        painter.Fill(whole, TrialLook.Special);
        painter.Fill(whole.Inset(4), TrialLook.Ground);
        if (size.Y < large)
        {
            painter.Text("KERBLINE  ·  house banner  ·  press to close", small, size / 2 - new Vector2(0, 14), TrialLook.Text, TextAlign.Centre);
            return;
        }

        TrialLook.PaintCard(painter, new Rect(0, size.Y * 0.72f, size.X, size.Y * 0.28f));
        painter.Text("KERBLINE", name, new Vector2(size.X / 2, size.Y * 0.42f), TrialLook.Main, TextAlign.Centre);
        painter.Text("The maker's own advert. Press anywhere to close it.", line, new Vector2(size.X / 2, size.Y * 0.28f), TrialLook.Text, TextAlign.Centre);
    }
}

/// <summary>Darkens the game.</summary>
internal sealed class HouseVeil : Widget
{
    protected override void Paint(Painter painter, Vector2 size) => painter.Fill(new Rect(0, 0, size.X, size.Y), Color.Black);
}
