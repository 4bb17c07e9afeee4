using Kerbline.Content.Look;
using Kerbline.Engine.Interface;
using Velmorin.UI;

namespace Kerbline.Content.Screens.Kit;

/// <summary>Pages of which one is open, each with the button that opens it.</summary>
public sealed class Pages : Behaviour
{
    public List<PlateButton> buttons = [];
    public List<SceneObject> pages = [];

    /// <summary>On the button of the open page.</summary>
    public List<SceneObject> marks = [];

    private int open;

    /// <summary>Adds a page that lies over the others.</summary>
    public void Add(PlateButton button, SceneObject page)
    {
        button.Do(Open, buttons.Count);
        buttons.Add(button);
        marks.Add(MakeMark(button));
        pages.Add(page);
        page.Active = buttons.Count == 1;
    }

    [Callable]
    public void Open(int page)
    {
        open = page;
        for (int i = 0; i < pages.Count; i++)
        {
            pages[i].Active = i == page;
            buttons[i].IsChosen = marks[i].Active = i == page;
        }

        Object.Get<FocusableWindow>()?.firstControl = buttons[page]; // where the keys are when it opens again
    }

    /// <summary>The next one, round and round. The focus goes along.</summary>
    [Callable]
    public void Turn(int steps)
    {
        Open((open + steps + pages.Count) % pages.Count);
        buttons[open].Focus();
    }

    protected override void Started() => Open(open);

    /// <summary>An amber kerb at the left, over a lighter field.</summary>
    private static SceneObject MakeMark(PlateButton button)
    {
        var field = button.Area.Frame("Chosen", Color.Hex(0x3D5482, 0.5f), Color.Clear, 0);
        field.Object.Add<LayoutSize>(size => size.Ignored = true);
        field.Transform.ChildIndex = 0;
        var bar = field.Area.Add<PlateWidget>("Bar");
        (bar.Style, bar.TakesPointer) = (new PlateStyle(Palette.Main) { Radius = 3 }, false);
        (bar.Area.LowerAnchor, bar.Area.UpperAnchor) = (Vector2.Zero, new Vector2(0, 1));
        (bar.Area.LowerOffset, bar.Area.UpperOffset) = (new Vector2(0, 8), new Vector2(6, -8));
        return field.Object;
    }
}
