namespace VirovovIror;

/// <summary>Keeps its object exactly where another one is.</summary>
public class UpdateObjectPosition : Behaviour
{
    public Transform? t;

    protected override void Frame()
    {
        if (t.Alive() is { } other)
            Transform.Place(other.Position, other.Rotation);
    }
}
