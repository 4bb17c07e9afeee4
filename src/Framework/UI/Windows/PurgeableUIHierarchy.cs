namespace Velmorin.UI.Internal;

/// <summary>
/// Stands for what is left of a scene's interface when its windows have been taken out: it goes with its whole object.
/// </summary>
public class PurgeableUIHierarchy : Behaviour
{
    public void Purge() => World.Destroy(Object);
}
