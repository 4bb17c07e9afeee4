namespace VirovovIror.UI;

/// <summary>Lies elsewhere on small screens.</summary>
public class MoveObjectOnDevice : Behaviour
{
    /// <summary>In world units.</summary>
    public Vector3 positionChangeVector;

    protected override void Created()
    {
        if (!Util.IsScreenBig())
            Transform.Position += positionChangeVector;
    }
}
