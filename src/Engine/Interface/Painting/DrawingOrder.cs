using System.Runtime.InteropServices;

namespace Kerbline.Engine.Interface;

/// <summary>All widgets of one sheet as they were last laid out, lowest first. Painting and pointers both go by it.</summary>
internal sealed class DrawingOrder : IDisposable
{
    private readonly List<DrawnWidget> widgets = [];
    private readonly List<DrawnClip> clips = [];
    private readonly List<DrawnPanel> panels = [];
    private readonly PanelPicture ground = new();
    private Sheet? sheet;

    public ReadOnlySpan<DrawnWidget> Widgets => CollectionsMarshal.AsSpan(widgets);

    public ReadOnlySpan<DrawnClip> Clips => CollectionsMarshal.AsSpan(clips);

    /// <summary>By their first widget, outer ones before inner ones. The first is the whole sheet.</summary>
    public ReadOnlySpan<DrawnPanel> Panels => CollectionsMarshal.AsSpan(panels);

    public void Collect(Sheet sheet)
    {
        this.sheet = sheet;
        widgets.Clear();
        clips.Clear();
        panels.Clear();
        var rect = sheet.Area.LaidRect;
        var start = Matrix4x4.CreateTranslation(-rect.X, -rect.Y, 0);
        panels.Add(new DrawnPanel(ground, Matrix3x2.Identity, 1, 0, 0, -1));
        Add(sheet.Transform, new Above(start, start, rect, OpacityOver(sheet), -1, 0, sheet.TakesPointers));
        panels[0] = panels[0] with { End = widgets.Count };
    }

    /// <summary>Adds the objects under a place of the sheet that stop pointers, topmost first.</summary>
    public void FindAt(Vector2 place, List<SceneObject> found)
    {
        for (int i = widgets.Count - 1; i >= 0; i--)
        {
            var drawn = widgets[i];
            if (!drawn.TakesPointers || drawn.Widget is not { IsAlive: true, TakesPointer: true, IsWorking: true })
                continue;

            if (Contains(drawn.ToSheet, drawn.Size, place) && IsInside(drawn.Clip, place) && !found.Contains(drawn.Widget.Object))
                found.Add(drawn.Widget.Object);
        }
    }

    public void Dispose() => ground.Dispose();

    /// <summary>Groups may hold whole sheets.</summary>
    private static float OpacityOver(Sheet sheet)
    {
        float opacity = 1;
        for (var step = sheet.Transform.Parent; step != null; step = step.Parent)
        {
            if (step.Object.Get<ElementGroup>() is { Enabled: true } group)
                opacity *= Math.Clamp(group.Opacity, 0, 1);
        }

        return opacity;
    }

    private static bool Contains(in Matrix3x2 toSheet, Vector2 size, Vector2 place)
    {
        if (!Matrix3x2.Invert(toSheet, out var toLocal))
            return false;

        var local = Vector2.Transform(place, toLocal);
        return local.X >= 0 && local.Y >= 0 && local.X <= size.X && local.Y <= size.Y;
    }

    private bool IsInside(int clip, Vector2 place)
    {
        for (; clip >= 0; clip = clips[clip].Outer)
        {
            if (!Contains(clips[clip].ToSheet, clips[clip].Size, place))
                return false;
        }

        return true;
    }

    /// <summary>What an object takes over from those above it; matrices and rectangle are then its own.</summary>
    private readonly record struct Above(
        Matrix4x4 ToSheet, Matrix4x4 ToPanel, Rect Rect, float Opacity, int Clip, int Panel, bool TakesPointers);

    private void Add(Transform item, Above own)
    {
        Area? area = null;
        ElementGroup? group = null;
        var components = item.Object.Components;
        bool hasWidgets = false;
        for (int i = 0; i < components.Count; i++)
        {
            switch (components[i])
            {
                case Area found:
                    if (found.Rests || found.Ground is { } other && other != sheet)
                        return;

                    area = found;
                    own = own with { Rect = found.LaidRect };
                    break;
                case ElementGroup { Enabled: true } found:
                    group = found;
                    own = own with { TakesPointers = own.TakesPointers && found.TakesPointers };
                    break;
                case Widget { Enabled: true }:
                    hasWidgets = true;
                    break;
            }
        }

        int panel = -1;
        if (group != null)
            own = Join(group, own, out panel);

        var corner = Matrix3x2.CreateTranslation(own.Rect.Min);
        if (hasWidgets)
            AddWidgets(components, own, corner);

        if (item.ChildCount > 0)
        {
            if (area is { Clips: true, Enabled: true })
            {
                var (toSheet, toPanel) = (corner * own.ToSheet.Flat(), corner * own.ToPanel.Flat());
                clips.Add(new DrawnClip(toSheet, toPanel, own.Rect.Size, area.ClipRadius, own.Panel, own.Clip));
                own = own with { Clip = clips.Count - 1 };
            }

            AddChildren(item, own);
        }

        if (panel >= 0)
            panels[panel] = panels[panel] with { End = widgets.Count };
    }

    /// <param name="panel">The panel that begins with this group; -1 for none.</param>
    private Above Join(ElementGroup group, in Above own, out int panel)
    {
        panel = -1;
        float opacity = Math.Clamp(group.Opacity, 0, 1);
        var place = own.ToPanel.Flat();
        if (!group.NeedsPanel(place))
            return own with { Opacity = own.Opacity * opacity };

        panel = panels.Count;
        panels.Add(new DrawnPanel(group.Picture, place, own.Opacity * opacity, widgets.Count, 0, own.Clip));
        return own with { ToPanel = Matrix4x4.Identity, Opacity = 1, Panel = panel };
    }

    private void AddWidgets(IReadOnlyList<Component> components, in Above own, in Matrix3x2 corner)
    {
        var toSheet = corner * own.ToSheet.Flat();
        var toPanel = corner * own.ToPanel.Flat();
        for (int i = 0; i < components.Count; i++)
        {
            if (components[i] is Widget { Enabled: true } widget)
                widgets.Add(new DrawnWidget(widget, toSheet, toPanel, own.Rect.Size, own.Opacity, own.Clip, own.TakesPointers));
        }
    }

    private void AddChildren(Transform item, in Above own)
    {
        for (int i = 0; i < item.ChildCount; i++)
        {
            var child = item.Child(i);
            if (!child.Object.Active)
                continue;

            var step = child.LocalMatrix();
            Add(child, own with { ToSheet = step * own.ToSheet, ToPanel = step * own.ToPanel });
        }
    }
}
