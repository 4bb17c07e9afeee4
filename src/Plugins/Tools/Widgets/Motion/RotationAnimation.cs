namespace PM.AnimationContainersPMGUI;

/// <summary>Each angle goes its own way, so a full turn is possible.</summary>
public sealed class RotationAnimation(Transform transform, Vector3 start, Vector3 end, float animationTime, EasePMGUI ease)
    : AnimationContainerPMGUI(transform, start, end, animationTime, ease)
{
    protected override void Apply(Vector3 value) => Transform.LocalAngles = value;
}
