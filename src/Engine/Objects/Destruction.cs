namespace Kerbline.Engine;

/// <summary>What was marked to go, and the order in which it goes.</summary>
internal sealed class Destruction
{
    private static readonly PerRun<Destruction> current = new(() => new());

    private readonly List<(EngineObject Target, double Due)> marked = [];
    private readonly HashSet<EngineObject> going = [];

    public static Destruction Current => current.Value;

    /// <param name="delay">Seconds of game time.</param>
    public void Mark(EngineObject target, float delay) => marked.Add((target, delay <= 0 ? double.MinValue : Clock.Now + delay));

    /// <summary>The end of the frame: all whose time has come go. What hooks mark now goes, too.</summary>
    public void CarryDue()
    {
        double now = Clock.Now;
        for (int index = 0; index < marked.Count; index++)
        {
            var (target, due) = marked[index];
            if (due > now)
                continue;

            marked[index] = (target, double.NaN);
            if (target.IsAlive)
                Carry(target);
        }

        marked.RemoveAll(static mark => double.IsNaN(mark.Due));
    }

    /// <summary>Everything is switched off, then destroyed, then gone.</summary>
    public void Carry(EngineObject target)
    {
        if (!going.Add(target)) // a hook of its own asks again
            return;

        try
        {
            switch (target)
            {
                case SceneObject tree:
                    Carry(tree);
                    break;
                case Transform place:
                    Journal.Error("A transform can't go alone: destroy its object.", place);
                    break;
                case Component component:
                    Carry(component);
                    component.Object.Remove(component);
                    break;
                case Scene scene:
                    Scenes.UnloadNow(scene);
                    break;
                default:
                    target.End();
                    break;
            }
        }
        finally
        {
            going.Remove(target);
        }
    }

    private static void Carry(Component component)
    {
        component.SwitchOff();
        component.End();
    }

    private static void Carry(SceneObject root)
    {
        var tree = new List<SceneObject>();
        Collect(root, tree);
        foreach (var item in tree)
        {
            foreach (var component in item.Components.ToArray())
                component.SwitchOff();
        }

        // Hooks may have hung further objects into the tree.
        tree.Clear();
        Collect(root, tree);
        foreach (var item in tree)
        {
            foreach (var component in item.Components.ToArray())
                Carry(component);
        }

        root.Transform.LeaveParent();
        foreach (var item in tree)
            item.End();
    }

    private static void Collect(SceneObject item, List<SceneObject> tree)
    {
        tree.Add(item);
        for (int index = 0; index < item.Transform.ChildCount; index++)
            Collect(item.Transform.Child(index).Object, tree);
    }
}
