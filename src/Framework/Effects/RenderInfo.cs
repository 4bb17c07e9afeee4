namespace Velmorin.Effects.Internal;

/// <summary>Whatever an effect can colour and fade.</summary>
public abstract class RenderInfo
{
    public abstract Color Color { get; set; }

    /// <summary>0 to 1.</summary>
    public abstract float Alpha { get; set; }

    public abstract void Disable();

    public abstract void Enable();
}
