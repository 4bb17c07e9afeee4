namespace PM.AnimationContainersPMGUI;

/// <summary>From place to place, seen from the parent.</summary>
public sealed class MoveAnimation(Transform transform, Vector3 start, Vector3 end, float animationTime, EasePMGUI ease)
    : AnimationContainerPMGUI(transform, start, end, animationTime, ease)
{
    protected override void Apply(Vector3 value) => Transform.LocalPosition = value;
}
