namespace VirovovIror.UI;

/// <summary>Stays where it is, whatever the things around it do.</summary>
public class PreserveUIGlobalPosition : Behaviour
{
    private Vector3 globalPosition;

    protected override void Switched(bool on)
    {
        if (on)
            globalPosition = Transform.Position;
    }

    protected override void LateFrame() => Transform.Position = globalPosition;
}
