namespace Kerbline.Engine.Interface;

/// <summary>
/// Puts all areas below one into their places: first layouts share out the widths, then the heights that follow from them, then
/// every object moves to its rectangle.
/// </summary>
internal static class Arrangement
{
    public static void Run(Area top)
    {
        var (_, layout) = PartsOf(top.Object);
        bool isShared = top.IsGiven;
        if (!isShared && layout != null)
        {
            Share(top.Transform);
            isShared = true;
        }

        if (top.Ground == null)
            top.Place(top.RectAbove);

        bool resized = TellSize(top, top.Size);
        PlaceBelow(top.Transform, top.LaidRect, isShared, resized, top.Sight);
    }

    private static void PlaceBelow(Transform parent, in Rect rect, bool isShared, bool resized, Rect? sight = null)
    {
        for (int i = 0; i < parent.ChildCount; i++)
        {
            var child = parent.Child(i);
            if (resized || sight == null || !CanRest(child, sight.Value))
                Place(child, rect, isShared, resized);
        }
    }

    /// <summary>True for what lay outside when it was last placed, and was not moved since.</summary>
    private static bool CanRest(Transform item, Rect sight)
    {
        if (item.Object.Get<Area>() is not { } area || float.IsNaN(area.LaidSize.X))
            return false;

        var place = item.LocalPosition;
        float reach = area.LaidSize.Length();
        bool isOutside = !sight.Inset(-reach).Contains(new Vector2(place.X, place.Y));
        if (isOutside && area.Rests)
            return true;

        // Once more it is placed; from the next time on it rests.
        area.Rests = isOutside;
        return false;
    }

    /// <param name="above">The rectangle around it, measured from that one's pivot.</param>
    /// <param name="isShared">A layout further up has already shared out sizes down to here.</param>
    /// <param name="resized">The rectangle above has another size than before.</param>
    private static void Place(Transform item, in Rect above, bool isShared, bool resized)
    {
        bool isSeen = item.Object.Active;
        var (area, layout) = PartsOf(item.Object);
        if (area == null)
        {
            if (isSeen || resized)
                PlaceBelow(item, above, isShared, resized);
            return;
        }

        if (area.Ground != null)
            return;

        if (!isShared)
        {
            area.TakeBack();
            if (isSeen && layout != null)
            {
                Share(item);
                isShared = true;
            }
        }

        // What is hidden is arranged when it shows; until then only its elements hear of new sizes.
        resized = TellSize(area, area.Place(above));
        if (isSeen || resized)
            PlaceBelow(item, area.LaidRect, isShared, resized, area.Sight);
    }

    private static void Share(Transform item)
    {
        Share(item, 0);
        Share(item, 1);
    }

    private static void Share(Transform item, int axis)
    {
        var (_, layout) = PartsOf(item.Object);
        layout?.Share(axis);
        for (int i = 0; i < item.ChildCount; i++)
        {
            var child = item.Child(i);
            if (!child.Object.Active || child.Object.Get<Area>() is { Rests: true })
                continue;

            if (layout == null)
                child.Object.Get<Area>()?.TakeBack();

            Share(child, axis);
        }
    }

    /// <summary>The area and the working layout, if any. By hand, because every object is asked in every frame.</summary>
    private static (Area? Area, Layout? Layout) PartsOf(SceneObject item)
    {
        Area? area = null;
        Layout? layout = null;
        var components = item.Components;
        for (int i = 0; i < components.Count; i++)
        {
            var component = components[i];
            if (component is Area found)
                area = found;
            else if (component is Layout { Enabled: true } other)
                layout = other;
        }

        return (area, layout);
    }

    private static bool TellSize(Area area, Vector2 size)
    {
        if (size == area.LaidSize)
            return false;

        area.LaidSize = size;
        var components = area.Object.Components;
        for (int i = 0; i < components.Count; i++)
        {
            if (components[i] is not Element element)
                continue;

            try
            {
                element.Resized();
            }
            catch (Exception exception)
            {
                Journal.Error(exception, element);
            }
        }

        return true;
    }
}
