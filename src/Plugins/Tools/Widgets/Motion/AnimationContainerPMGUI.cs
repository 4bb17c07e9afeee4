namespace PM.AnimationContainersPMGUI;

/// <summary>Carries one property of an object from its beginning to its end.</summary>
/// <param name="transform">Of the object.</param>
/// <param name="start">At the beginning.</param>
/// <param name="end">At the end.</param>
/// <param name="animationTime">Seconds.</param>
/// <param name="ease">Between them.</param>
public abstract class AnimationContainerPMGUI(Transform transform, Vector3 start, Vector3 end, float animationTime, EasePMGUI ease)
{
    protected Transform Transform => transform;

    /// <summary>Before the beginning it is the beginning, and after the end the end.</summary>
    /// <returns>False: the time lies outside.</returns>
    public bool MoveTo(float elapsedTime)
    {
        bool isInside = elapsedTime >= 0 && elapsedTime <= animationTime;
        Apply(isInside ? EquationsPMGUI.ChangeVector(elapsedTime, start, end - start, animationTime, ease) : elapsedTime < 0 ? start : end);
        return isInside;
    }

    protected abstract void Apply(Vector3 value);
}
