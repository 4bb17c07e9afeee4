using Kerbline.Engine.Drawing;

namespace Velmorin.Effects.Internal;

/// <summary>Whatever an effect can colour and fade.</summary>
public abstract class RenderInfo
{
    private const string noBlock = "Ui renderers does not support batched rendering with property blocks";

    public abstract Color Color { get; set; }

    /// <summary>0 to 1.</summary>
    public abstract float Alpha { get; set; }

    /// <summary>It can take several values at once, without a material of its own.</summary>
    public virtual bool SupportsPropertyBlock => false;

    public virtual void SetMaterialPropertyBlock(ValueSet block) => Log.Error(noBlock);

    /// <summary>A copy of what it has; empty where there are none.</summary>
    public virtual ValueSet GetMaterialPropertyBlock()
    {
        Log.Error(noBlock);
        return new ValueSet();
    }

    public abstract Material GetRenderingMaterial();

    public abstract void Disable();

    public abstract void Enable();
}
