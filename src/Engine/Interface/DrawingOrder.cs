using System.Runtime.InteropServices;

namespace Kerbline.Engine.Interface;

/// <summary>All widgets of one sheet as they were last laid out, lowest first. Painting and pointers both go by it.</summary>
internal sealed class DrawingOrder
{
    private readonly List<DrawnWidget> widgets = [];
    private readonly List<DrawnClip> clips = [];

    public ReadOnlySpan<DrawnWidget> Widgets => CollectionsMarshal.AsSpan(widgets);

    public ReadOnlySpan<DrawnClip> Clips => CollectionsMarshal.AsSpan(clips);

    public void Collect(Sheet sheet)
    {
        widgets.Clear();
        clips.Clear();
        var ground = sheet.Area.Rect;
        var start = Matrix4x4.CreateTranslation(-ground.X, -ground.Y, 0);
        Add(sheet.Transform, new Above(start, ground, 1, -1, sheet.TakesPointers));
    }

    /// <summary>Adds the objects under a place of the sheet that stop pointers, topmost first.</summary>
    public void FindAt(Vector2 place, List<SceneObject> found)
    {
        for (int i = widgets.Count - 1; i >= 0; i--)
        {
            var drawn = widgets[i];
            if (!drawn.TakesPointers || drawn.Widget is not { IsAlive: true, TakesPointer: true, IsWorking: true })
                continue;

            if (drawn.Contains(place) && IsInside(drawn.Clip, place) && !found.Contains(drawn.Widget.Object))
                found.Add(drawn.Widget.Object);
        }
    }

    private bool IsInside(int clip, Vector2 place)
    {
        for (; clip >= 0; clip = clips[clip].Outer)
        {
            if (!clips[clip].Contains(place))
                return false;
        }

        return true;
    }

    /// <summary>What an object takes over from those above it; the matrix and rectangle are then its own.</summary>
    private readonly record struct Above(Matrix4x4 ToSheet, Rect Rect, float Opacity, int Clip, bool TakesPointers);

    private void Add(Transform item, Above own)
    {
        Area? area = null;
        var components = item.Object.Components;
        for (int i = 0; i < components.Count; i++)
        {
            var component = components[i];
            if (component is Area found)
            {
                area = found;
                own = own with { Rect = found.Rect };
            }
            else if (component is ElementGroup { Enabled: true } group)
            {
                own = own with
                {
                    Opacity = own.Opacity * Math.Clamp(group.Opacity, 0, 1),
                    TakesPointers = own.TakesPointers && group.TakesPointers,
                };
            }
        }

        Matrix3x2? corner = null;
        for (int i = 0; i < components.Count; i++)
        {
            if (components[i] is not Widget { Enabled: true } widget)
                continue;

            corner ??= CornerOf(own);
            widgets.Add(new DrawnWidget(widget, corner.Value, own.Rect.Size, own.Opacity, own.Clip, own.TakesPointers));
        }

        if (item.ChildCount == 0)
            return;

        if (area is { Clips: true, Enabled: true })
        {
            clips.Add(new DrawnClip(corner ?? CornerOf(own), own.Rect.Size, area.ClipRadius, own.Clip));
            own = own with { Clip = clips.Count - 1 };
        }

        for (int i = 0; i < item.ChildCount; i++)
        {
            var child = item.Child(i);
            if (child.Object.Active && child.Object.Get<Sheet>() is not { Enabled: true })
                Add(child, own with { ToSheet = child.LocalMatrix() * own.ToSheet });
        }
    }

    private static Matrix3x2 CornerOf(in Above own) => Matrix3x2.CreateTranslation(own.Rect.Min) * own.ToSheet.Flat();
}
