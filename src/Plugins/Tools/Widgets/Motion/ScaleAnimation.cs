namespace PM.AnimationContainersPMGUI;

public sealed class ScaleAnimation(Transform transform, Vector3 start, Vector3 end, float animationTime, EasePMGUI ease)
    : AnimationContainerPMGUI(transform, start, end, animationTime, ease)
{
    protected override void Apply(Vector3 value) => Transform.LocalScale = value;
}
