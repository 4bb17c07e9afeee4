using GameStateRecording;
using Kerbline.Engine.Interface;

namespace VirovovIror.UI;

/// <summary>A button that winds time as long as it is held.</summary>
public class MoveRecording : Element, IPressTarget, IHoverTarget
{
    public enum Direction
    {
        Decreasing = -1,
        Increasing = 1,
    }

    private readonly RewindPace pace = new();
    private bool isHeld;

    public Direction direction = Direction.Decreasing;

    public virtual void Pressed(Pointer pointer) => isHeld = true;

    public virtual void Released(Pointer pointer) => isHeld = false;

    public virtual void PointerEntered(Pointer pointer) { }

    public virtual void PointerLeft(Pointer pointer) => isHeld = false;

    protected override void Switched(bool on) => isHeld = false;

    protected override void Frame() => pace.Wind(isHeld ? (int)direction : 0);
}
