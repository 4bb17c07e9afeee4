using Kerbline.Engine.Drawing;
using VirovovIror.UI;

namespace VirovovIror.Controls;

/// <summary>Holds scenery that is built anew from its template when the view is mirrored, since merged things cannot turn one by one.</summary>
public class ObjectsToMirror : MirroredThing
{
    /// <summary>Null: changes are ignored.</summary>
    public SceneObject? template;
    public SceneObject? child;

    private bool hasBegun;

    public void Batch() => Scenery.Merge(Object);

    public override void Invert(bool mirrored)
    {
        if (!hasBegun || template.Alive() is not { } original || Transform.ChildCount == 0)
            return;

        var place = Transform.Child(0).Position;
        World.DestroyNow(Transform.Child(0).Object);
        HalveskCommands.CollectGarbage();
        child = World.Copy(original, place, Transform.Rotation, Transform);
        Batch();
    }

    protected override void Created()
    {
        base.Created();
        hasBegun = true;
    }

    protected override void Started() => Scenery.Merge(child.Alive() ?? Object);
}
