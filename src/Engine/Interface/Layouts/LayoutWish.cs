namespace Kerbline.Engine.Interface;

/// <summary>What one child asks of the layout around it, along one axis.</summary>
/// <param name="Least">-1: no wish.</param>
internal readonly record struct LayoutWish(float Least, float Preferred, float Growth)
{
    public static LayoutWish Of(Area area, int axis)
    {
        var known = area.KnownWish;
        if (!area.Rests)
            area.KnownWish = known = axis == 0 ? known with { X = Ask(area, axis) } : known with { Y = Ask(area, axis) };

        return axis == 0 ? known.X : known.Y;
    }

    private static LayoutWish Ask(Area area, int axis)
    {
        var asked = area.Object.Get<LayoutSize>() is { Enabled: true } size ? size : null;
        float least = asked?.Least[axis] ?? -1;
        float preferred = asked?.Preferred[axis] ?? -1;
        if (preferred < 0)
            preferred = ContentOf(area, axis);

        return new LayoutWish(least, MathF.Max(least, preferred), MathF.Max(0, asked?.Growth[axis] ?? 0));
    }

    /// <summary>By a layout of its own, else by its widgets, else as large as its area says.</summary>
    private static float ContentOf(Area area, int axis)
    {
        float most = 0;
        var components = area.Object.Components;
        for (int i = 0; i < components.Count; i++)
        {
            if (components[i] is Layout { Enabled: true } layout)
                return layout.Need(axis);

            if (components[i] is Widget { Enabled: true } widget)
                most = MathF.Max(most, widget.PreferredSize[axis]);
        }

        return most > 0 ? most : area.OwnSize[axis];
    }
}
