using Kerbline.Engine.Drawing;
using Kerbline.Engine.Physics;

namespace Kerbline.Engine.Interface;

/// <summary>What lies under a pointer, and who answers it there.</summary>
internal static class PointerTargets
{
    /// <summary>The topmost element, else the nearest thing of the world that a camera shows there.</summary>
    /// <param name="camera">Through which a thing of the world was met.</param>
    /// <param name="isInterface">An element, or a modal sheet that lets nothing through.</param>
    public static SceneObject? Find(Vector2 place, out Camera? camera, out bool isInterface)
    {
        camera = null;
        var elements = found.Value;
        bool isClosed = SheetRenderer.FindAt(place, elements);
        isInterface = isClosed || elements.Count > 0;
        if (!isInterface)
            return FindInWorld(place, out camera);

        return elements.Count > 0 ? elements[0] : null;
    }

    /// <summary>The object itself, or the nearest one above it with a working component of this kind.</summary>
    public static SceneObject? Answering<T>(SceneObject? from) where T : class
    {
        for (var step = from.Alive()?.Transform; step != null; step = step.Parent)
        {
            var components = step.Object.Components;
            for (int i = 0; i < components.Count; i++)
            {
                if (components[i] is T && components[i].IsWorking)
                    return step.Object;
            }
        }

        return null;
    }

    /// <summary>A click at this place would reach the target: nothing else lies over it.</summary>
    public static bool IsMet(SceneObject target, Vector2 place)
    {
        if (Find(place, out _, out _) is not { } met)
            return false;

        return met.Transform.IsBelow(target.Transform) ||
            Answering<IClickTarget>(met) is { } answering && answering == Answering<IClickTarget>(target);
    }

    /// <summary>Calls all components of this kind on the object.</summary>
    /// <param name="hiddenToo">For ends: who was told of a beginning must not wait for ever.</param>
    public static void Tell<T, TNews>(SceneObject? target, TNews news, Action<T, TNews> call, bool hiddenToo = false)
        where T : class
    {
        if (target.Alive() is not { } alive)
            return;

        var components = alive.Components;
        for (int i = 0; i < components.Count; i++)
        {
            if (components[i] is not T answering || !(hiddenToo || components[i].IsWorking))
                continue;

            try
            {
                call(answering, news);
            }
            catch (Exception exception)
            {
                Journal.Error(exception, components[i]);
            }
        }
    }

    /// <summary>Lies below a modal sheet, so that nothing may reach it.</summary>
    public static bool IsShutOff(SceneObject target)
    {
        var sheets = Sheet.All;
        int closed = sheets.Count - 1;
        while (closed >= 0 && !sheets[closed].Modal)
            closed--;

        if (closed < 0)
            return false;

        var own = target.GetInParents<Sheet>();
        for (int i = closed; i < sheets.Count; i++)
        {
            if (sheets[i] == own)
                return false;
        }

        return true;
    }

    private static SceneObject? FindInWorld(Vector2 place, out Camera? camera)
    {
        var cameras = Camera.All;
        for (int i = cameras.Count - 1; i >= 0; i--)
        {
            camera = cameras[i];
            var share = place / new Vector2(Math.Max(1, Display.Width), Math.Max(1, Display.Height));
            if (camera.Target != null || !camera.Viewport.Contains(share))
                continue;

            var ray = camera.ScreenToRay(place);
            if (Casts.Ray(ray.From, ray.Direction, camera.Far, camera.Sees, out var hit))
                return hit.Object;
        }

        camera = null;
        return null;
    }

    private static readonly PerRun<List<SceneObject>> found = new(() => []);
}
