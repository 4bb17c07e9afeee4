using Kerbline.Engine.Interface;

namespace Kerbline.Plugins.Channel;

/// <summary>
/// On an element that covers others: whatever lies below the pointer is pressed, released and clicked as well. Others of this kind are left out,
/// since they would pass it on once more.
/// </summary>
public sealed class PassMouseEvent : Behaviour, IPressTarget, IClickTarget
{
    private List<SceneObject> pressed = [];

    public void Pressed(Pointer pointer)
    {
        pressed = Below(pointer);
        Tell<IPressTarget>(pressed, target => target.Pressed(pointer));
    }

    /// <summary>Comes to what was pressed, wherever the pointer is by then.</summary>
    public void Released(Pointer pointer) => Tell<IPressTarget>(pressed, target => target.Released(pointer));

    /// <summary>Once for each: what can only be submitted is submitted.</summary>
    public void Clicked(Pointer pointer)
    {
        var clickable = Below(pointer).ToLookup(thing => thing.Get<IClickTarget>() != null);
        Tell<ISubmitTarget>(clickable[false], target => target.Submitted());
        Tell<IClickTarget>(clickable[true], target => target.Clicked(pointer));
    }

    private static List<SceneObject> Below(Pointer pointer)
    {
        var found = new List<SceneObject>();
        InterfaceInput.Current?.GetElementsAt(pointer.Position, found);
        found.RemoveAll(thing => thing == pointer.Over || thing.Get<PassMouseEvent>() != null);
        return found;
    }

    /// <summary>One that answers may take others away.</summary>
    private static void Tell<T>(IEnumerable<SceneObject> things, Action<T> call) where T : class
    {
        foreach (var target in things.SelectMany(thing => thing.Alive()?.GetAll<T>() ?? []))
            call(target);
    }
}
