using Kerbline.Engine.Drawing;
using Velmorin.Events;

namespace VirovovIror.Controls;

/// <summary>Holds fixed things that are made anew from their template whenever the view is mirrored or no longer so.</summary>
public class ObjectsToMirror : MirroredThing
{
    private bool hasBegun;

    /// <summary>Null: changes are ignored.</summary>
    public SceneObject? template;
    public SceneObject? child;

    [EventMethod]
    public static void BatchMirroredObjects()
    {
        if (World.Find<ObjectsToMirror>() is { } things)
            things.Batch();
        else
            Log.Info("No objects to mirror");
    }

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
