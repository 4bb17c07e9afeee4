using Kerbline.Engine.Interface;

namespace Velmorin.UI;

/// <summary>
/// The elements of a scrolled row or column and their ways to the point where they snap. Places are those of the last layout,
/// with the scroller's movement since.
/// </summary>
internal sealed class SnapRow(Scroller scroller, Area content)
{
    private readonly List<Area> elements = [];

    /// <summary>Shown ones in their present order.</summary>
    public IReadOnlyList<Area> Elements => elements;

    private int Axis => scroller.Sideways ? 0 : 1;

    public float Velocity => scroller.Velocity[Axis];

    /// <summary>Hidden children go to the end of the content, and keep their order there.</summary>
    public void GatherHidden()
    {
        int last = content.Transform.ChildCount - 1;
        for (int i = 0, left = last + 1; left > 0; left--)
        {
            var child = content.Transform.Child(i);
            if (child.Object.Active)
                i++;
            else
                child.ChildIndex = last;
        }
    }

    public void Refresh()
    {
        elements.Clear();
        for (int i = 0; i < content.Transform.ChildCount; i++)
        {
            var child = content.Transform.Child(i).Object;
            if (child.Active && child.Get<Area>() is { } area)
                elements.Add(area);
        }
    }

    public int IndexOf(Area? element)
    {
        for (int i = 0; i < elements.Count; i++)
        {
            if (elements[i] == element)
                return i;
        }

        return -1;
    }

    /// <summary>-1 without elements.</summary>
    public int FindClosest(Area? center)
    {
        int closest = -1;
        float shortest = float.MaxValue;
        for (int i = 0; i < elements.Count; i++)
        {
            if (elements[i].Alive()?.Object.ActiveInScene != true)
                continue;

            float way = Math.Abs(WayFrom(elements[i], center));
            if (way < shortest)
                (closest, shortest) = (i, way);
        }

        return closest;
    }

    /// <summary>Units that the content must move so that the element's middle lies on the centre.</summary>
    /// <param name="center">Null: the middle of the view.</param>
    public float WayFrom(Area element, Area? center)
    {
        var view = scroller.Area.Rect;
        var hook = content.LowerAnchor + content.Pivot * (content.UpperAnchor - content.LowerAnchor);
        var place = view.Min + hook * view.Size + content.Position + MiddleOf(element);
        var goal = view.Centre;
        if (center.Alive() != null)
        {
            var middle = scroller.Transform.PointToLocal(center!.Transform.PointToWorld(new Vector3(center.Rect.Centre, 0)));
            goal = new Vector2(middle.X, middle.Y);
        }

        return goal[Axis] - place[Axis];
    }

    public void MoveBy(float way)
    {
        var position = content.Position;
        position[Axis] += way;
        content.Position = position;
    }

    /// <summary>Takes elements from one end to the other until this one stands at the slot; nobody sees it.</summary>
    public void Turn(Area current, int slot)
    {
        int index = IndexOf(current);
        if (index < 0 || index == slot)
            return;

        for (; index > slot; index--)
        {
            MoveBy(Step(0, 1));
            elements[0].Transform.ChildIndex = elements.Count - 1;
            elements.Add(elements[0]);
            elements.RemoveAt(0);
        }

        for (; index < slot; index++)
        {
            int last = elements.Count - 1;
            MoveBy(Step(last, last - 1));
            elements[last].Transform.ChildIndex = 0;
            elements.Insert(0, elements[last]);
            elements.RemoveAt(last + 1);
        }

        scroller.Area.LayoutNow();
    }

    public void Layout() => scroller.Area.LayoutNow();

    private float Step(int from, int to) => (MiddleOf(elements[to]) - MiddleOf(elements[from]))[Axis];

    /// <summary>Seen from the content's pivot.</summary>
    private static Vector2 MiddleOf(Area element)
    {
        var place = element.Transform.LocalPosition;
        var scale = element.Transform.LocalScale;
        return new Vector2(place.X, place.Y) + element.Rect.Centre * new Vector2(scale.X, scale.Y);
    }
}
