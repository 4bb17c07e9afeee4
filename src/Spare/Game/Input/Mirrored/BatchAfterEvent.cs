using Kerbline.Engine.Drawing;

namespace VirovovIror.Controls;

/// <summary>Merges the fixed things below it anew after they have been mirrored.</summary>
public class BatchAfterEvent : MirroredThing
{
    public void Batch() => Scenery.Merge(Object);

    /// <summary>A frame later all of them have turned.</summary>
    public override void Invert(bool mirrored)
    {
        if (IsWorking)
            RunTask(BatchLater());
    }

    private IEnumerator<Wait> BatchLater()
    {
        yield return Wait.Frame;
        Batch();
    }
}
