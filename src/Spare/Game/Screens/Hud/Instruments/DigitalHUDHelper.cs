namespace VirovovIror.UI;

/// <summary>Keeps digits at their place in a driver's cabin.</summary>
public class DigitalHUDHelper : Behaviour
{
    /// <summary>Metres, in the axes that both have in common.</summary>
    public Vector3 offset;
    public SceneObject cabin = null!;

    protected override void Frame()
    {
        if (cabin.Alive() is { } place)
            Transform.LocalPosition = place.Transform.LocalPosition + offset;
    }
}
