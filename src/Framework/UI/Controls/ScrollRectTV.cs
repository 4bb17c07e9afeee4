using Kerbline.Engine.Interface;

namespace Velmorin.UI;

/// <summary>A scroller that knows the list it shows.</summary>
public class ScrollRectTV : Scroller
{
    public ScrollableList? scrollableList;
}
