using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;
using Velmorin.UI.DefinedWindows;

namespace Kerbline.Content.Screens.Privacy;

/// <summary>
/// A heading leads to its place in the text, and the one that is being read is marked. It can be opened from a question, which waits below it.
/// </summary>
public sealed class ReadingWindow : ModalWindow
{
    public Scroller scroller = null!;

    /// <summary>Beside the text: how much of it is seen, and where.</summary>
    public Area bar = null!;
    public PlateButton[] headings = [];

    /// <summary>Of each part, from the top of the text.</summary>
    public float[] places = [];

    private float seen, all, track;

    public override int RenderLayer => ActivityWindow.LayerOfQuestion(base.RenderLayer);

    /// <summary>What can be scrolled away.</summary>
    private float Rest => all - seen;

    [Callable]
    public void GoTo(int part)
    {
        scroller.Stop();
        scroller.Share = new Vector2(0, 1 - Math.Clamp(places[part] / Rest, 0, 1));
        Mark(part);
    }

    protected override void Initialize()
    {
        base.Initialize();
        InterfaceInput.Current?.FocusChanged += FollowFocus;
    }

    protected override void Destroyed()
    {
        InterfaceInput.Current?.FocusChanged -= FollowFocus;
        base.Destroyed();
    }

    protected override void OnWillShow()
    {
        base.OnWillShow();
        (seen, all, track) = (scroller.Area.Rect.Height, scroller.Content!.Rect.Height, bar.Transform.Parent!.Object.Get<Area>()!.Rect.Height);
        scroller.Scrolled -= Follow;
        scroller.Scrolled += Follow;
        GoTo(0);
    }

    /// <summary>Who goes through the headings with keys reads along.</summary>
    private void FollowFocus(SceneObject? focused)
    {
        int part = Array.FindIndex(headings, heading => heading.Object == focused);
        if (IsVisible && part >= 0)
            GoTo(part);
    }

    private void Follow()
    {
        float top = (1 - scroller.Share.Y) * Rest;
        bar.SetFromTop(0, top / all * track, bar.Rect.Width, seen / all * track);
        int read = Array.FindLastIndex(places, place => place <= top + seen / 4);
        if (top < Rest - 1) // at the end several are seen, and the pressed one stays marked
            Mark(Math.Max(0, read));
    }

    private void Mark(int part)
    {
        for (int i = 0; i < headings.Length; i++)
            headings[i].IsChosen = i == part;
    }
}
