namespace VirovovIror.Utilities;

/// <summary>Puts its object to the middle of the world, unturned and unscaled, wherever its parent stands.</summary>
public class ResetTransformAtStart : Behaviour
{
    protected override void Started()
    {
        var parent = Transform.Parent;
        Transform.SetParent(null);
        Transform.Place(Vector3.Zero, Quaternion.Identity);
        Transform.LocalScale = Vector3.One;
        Transform.SetParent(parent);
    }
}
