namespace Kerbline.Engine.Interface;

/// <summary>Finds the control that a player means when he moves the focus. Works in pixels of the window.</summary>
internal static class FocusSearch
{
    /// <summary>A step aside counts this much more than one ahead.</summary>
    private const float Aside = 6;

    /// <summary>The nearest one that lies in this direction, or null.</summary>
    public static Control? Beside(Control from, FocusMove direction)
    {
        var own = PlaceOf(from);
        Control? best = null;
        float least = float.MaxValue;
        var controls = Control.All;
        for (int i = 0; i < controls.Count; i++)
        {
            var control = controls[i];
            if (control == from || !control.TakesFocus || !control.Interactive || control.Area.Rests)
                continue;

            float way = Way(own, PlaceOf(control), direction);
            if (way < least && CanBeReached(control, from.Transform))
                (best, least) = (control, way);
        }

        return best;
    }

    /// <summary>
    /// The first control of the line at whose end this one stands, or null when it stands alone. Lines from left to right end with the
    /// part of the screen that they belong to.
    /// </summary>
    public static Control? Round(Control from, FocusMove direction)
    {
        var back = direction switch
        {
            FocusMove.Up => FocusMove.Down,
            FocusMove.Down => FocusMove.Up,
            FocusMove.Left => FocusMove.Right,
            _ => FocusMove.Left
        };
        var first = from;
        for (int steps = 0; steps < Control.All.Count && Beside(first, back) is { } next && IsInLine(from, next, back); steps++)
            first = next;

        return first == from ? null : first;
    }

    /// <summary>The nearest one to a place, below an object.</summary>
    public static Control? Nearest(Rect place, Transform scope)
    {
        Control? best = null;
        float least = float.MaxValue;
        var controls = Control.All;
        for (int i = 0; i < controls.Count; i++)
        {
            var control = controls[i];
            float way = Vector2.DistanceSquared(PlaceOf(control).Centre, place.Centre);
            if (way < least && control.TakesFocus && control.Transform.IsBelow(scope) && CanBeReached(control, scope))
                (best, least) = (control, way);
        }

        return best;
    }

    /// <summary>Where a reader would begin: on the topmost sheet, at the upper left.</summary>
    public static Control? First()
    {
        Control? best = null;
        var least = (Sheet: int.MinValue, Way: float.MaxValue);
        var controls = Control.All;
        for (int i = 0; i < controls.Count; i++)
        {
            var control = controls[i];
            if (!control.TakesFocus || control.Area.Sheet is not { } sheet)
                continue;

            var place = PlaceOf(control);
            var rank = (Sheet: sheet.Order, Way: place.X - place.Max.Y * Aside);
            bool isBetter = rank.Sheet > least.Sheet || rank.Sheet == least.Sheet && rank.Way < least.Way;
            if (isBetter && CanBeReached(control, null))
                (best, least) = (control, rank);
        }

        return best;
    }

    /// <summary>The upright rectangle round the control.</summary>
    public static Rect PlaceOf(Control control)
    {
        Span<Vector3> corners = stackalloc Vector3[4];
        var area = control.Area;
        bool isInPixels = area.Sheet is { InWorld: false, Camera: null };
        if (isInPixels)
            area.GetCorners(corners);

        var low = new Vector2(float.MaxValue);
        var high = new Vector2(float.MinValue);
        var rect = area.Rect;
        for (int i = 0; i < 4; i++)
        {
            var corner = isInPixels
                ? new Vector2(corners[i].X, corners[i].Y)
                : area.ToScreen(rect.Min + rect.Size * new Vector2(i & 1, i >> 1));
            low = Vector2.Min(low, corner);
            high = Vector2.Max(high, corner);
        }

        return new Rect(low.X, low.Y, high.X - low.X, high.Y - low.Y);
    }

    /// <summary>One behind the other, not aside.</summary>
    private static bool IsInLine(Control from, Control to, FocusMove direction)
    {
        var (own, other) = (PlaceOf(from), PlaceOf(to));
        return direction is FocusMove.Up or FocusMove.Down
            ? own.X < other.Max.X && other.X < own.Max.X
            : from.Transform.Parent == to.Transform.Parent && own.Y < other.Max.Y && other.Y < own.Max.Y;
    }

    /// <summary>How far it is; endless for what does not lie there.</summary>
    private static float Way(Rect from, Rect to, FocusMove direction)
    {
        // All four are the same as "up" after a turn.
        var (ownNear, ownFar, near, far) = direction switch
        {
            FocusMove.Up => (from.Y, from.Max.Y, to.Y, to.Max.Y),
            FocusMove.Down => (-from.Max.Y, -from.Y, -to.Max.Y, -to.Y),
            FocusMove.Right => (from.X, from.Max.X, to.X, to.Max.X),
            _ => (-from.Max.X, -from.X, -to.Max.X, -to.X)
        };

        // Neighbours may overlap a little, as cards do.
        float overlap = 0.3f * Math.Min(ownFar - ownNear, far - near);
        if (near < ownFar - overlap)
            return float.MaxValue;

        bool isUpright = direction is FocusMove.Up or FocusMove.Down;
        var (ownLow, ownHigh, low, high) = isUpright
            ? (from.X, from.Max.X, to.X, to.Max.X)
            : (from.Y, from.Max.Y, to.Y, to.Max.Y);

        float gap = Math.Max(0, Math.Max(low - ownHigh, ownLow - high));
        float middles = Math.Abs(low + high - ownLow - ownHigh) / 2;
        return Math.Max(0, near - ownFar) + gap * Aside + middles * 0.1f;
    }

    /// <summary>
    /// Not shut off, and in sight. What a list has scrolled away counts only for moves inside that list.
    /// </summary>
    private static bool CanBeReached(Control control, Transform? from)
    {
        if (!control.CanBeUsed || PointerTargets.IsShutOff(control.Object))
            return false;

        var centre = PlaceOf(control).Centre;
        var list = control.Object.GetInParents<Scroller>();
        if (list == null)
            return new Rect(0, 0, Display.Width, Display.Height).Contains(centre);

        return from != null && from.IsBelow(list.Transform) || list.Area.Contains(centre);
    }
}
