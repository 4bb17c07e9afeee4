using Kerbline.Engine.Interface;

namespace Kerbline.Content.Screens.Kit;

/// <summary>Base of the drawings that screens share: a changed value draws them anew.</summary>
public abstract class Sign : Widget
{
    protected Sign() => TakesPointer = false;

    protected void Change<T>(ref T place, T value)
    {
        if (EqualityComparer<T>.Default.Equals(place, value))
            return;

        place = value;
        Redraw();
    }
}
