namespace Velmorin.UI.Internal;

/// <summary>Put the windows of a scene below one: they are found and registered when the scene has loaded.</summary>
public class WindowGroup : Behaviour
{
    protected override void Created()
    {
        foreach (var window in this.GetFirstComponents<Window>())
            window.Object.Active = false;
    }
}
