using Velmorin;

namespace VirovovIror.Controls;

/// <summary>Something that is different while the whole view is mirrored for left-hand traffic. Begins with the present state.</summary>
public abstract class MirroredThing : Behaviour
{
    private SmartProperty<bool> flag = null!; // from Created on

    public abstract void Invert(bool mirrored);

    protected override void Created()
    {
        flag = PlayerInput.Instance.ReverseSteering;
        flag.ValueChanged += Invert;
        Invert(flag.Value);
    }

    protected override void Destroyed() => flag.ValueChanged -= Invert;
}
