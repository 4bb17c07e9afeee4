namespace VirovovIror.Waypoints;

/// <summary>Copies the chosen axes of another object's local rotation, after everything else has moved.</summary>
public class FolowObjectRotation : Behaviour
{
    public Transform? anchor;
    public bool axisX;
    public bool axisY;
    public bool axisZ;

    protected override void LateFrame()
    {
        if (anchor.Alive() is not { } other)
            return;

        Vector3 own = Transform.LocalAngles, wanted = other.LocalAngles;
        Transform.LocalAngles = new Vector3(axisX ? wanted.X : own.X, axisY ? wanted.Y : own.Y, axisZ ? wanted.Z : own.Z);
    }
}
