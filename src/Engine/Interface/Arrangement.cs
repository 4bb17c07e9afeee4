namespace Kerbline.Engine.Interface;

/// <summary>
/// Puts all areas below one into their places: first layouts share out the widths, then the heights that follow from them, then
/// every object moves to its rectangle.
/// </summary>
internal static class Arrangement
{
    public static void Run(Area top)
    {
        bool isShared = top.IsGiven;
        if (!isShared && top.Object.Get<Layout>() is { IsWorking: true })
        {
            Share(top.Transform, 0);
            Share(top.Transform, 1);
            isShared = true;
        }

        if (top.Ground == null)
            top.Place();

        bool resized = TellSize(top);
        PlaceBelow(top.Transform, isShared, resized);
    }

    private static void PlaceBelow(Transform parent, bool isShared, bool resized)
    {
        var sight = resized ? null : parent.Object.Get<Area>()?.Sight;
        for (int i = 0; i < parent.ChildCount; i++)
        {
            var child = parent.Child(i);
            if (sight == null || !CanRest(child, sight.Value))
                Place(child, isShared, resized);
        }
    }

    /// <summary>True for what lay outside when it was last placed, and was not moved since.</summary>
    private static bool CanRest(Transform item, Rect sight)
    {
        if (item.Object.Get<Area>() is not { } area || float.IsNaN(area.KnownSize.X))
            return false;

        var place = item.LocalPosition;
        float reach = area.KnownSize.Length();
        bool isOutside = !sight.Inset(-reach).Contains(new Vector2(place.X, place.Y));
        if (isOutside && area.Rests)
            return true;

        // Once more it is placed; from the next time on it rests.
        area.Rests = isOutside;
        return false;
    }

    /// <param name="isShared">A layout further up has already shared out sizes down to here.</param>
    /// <param name="resized">The parent has another size than before.</param>
    private static void Place(Transform item, bool isShared, bool resized)
    {
        var area = item.Object.Get<Area>();
        bool isSeen = item.Object.Active;
        if (area == null)
        {
            if (isSeen || resized)
                PlaceBelow(item, isShared, resized);
            return;
        }

        if (area.Ground != null)
            return;

        if (!isShared)
        {
            area.TakeBack();
            if (isSeen && item.Object.Get<Layout>() is { IsWorking: true })
            {
                Share(item, 0);
                Share(item, 1);
                isShared = true;
            }
        }

        area.Place();
        resized = TellSize(area);
        // What is hidden is arranged when it shows; until then only its elements hear of new sizes.
        if (isSeen || resized)
            PlaceBelow(item, isShared, resized);
    }

    private static void Share(Transform item, int axis)
    {
        var layout = item.Object.Get<Layout>();
        if (layout is { IsWorking: true })
            layout.Share(axis);

        for (int i = 0; i < item.ChildCount; i++)
        {
            var child = item.Child(i);
            if (!child.Object.Active || child.Object.Get<Area>() is { Rests: true })
                continue;

            if (layout is not { IsWorking: true })
                child.Object.Get<Area>()?.TakeBack();

            Share(child, axis);
        }
    }

    private static bool TellSize(Area area)
    {
        var size = area.Size;
        if (size == area.KnownSize)
            return false;

        area.KnownSize = size;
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
