namespace VirovovIror.UI;

/// <summary>Larger on small screens.</summary>
public class ScaleObjectToDevice : Behaviour
{
    public float newScale = 1.6f;

    protected override void Created()
    {
        if (!Util.IsScreenBig() && newScale != 1)
            Transform.LocalScale = (Transform.LocalScale * newScale) with { Z = 1 };
    }
}
