using Kerbline.Engine.Drawing;

namespace Velmorin.Effects.Internal;

/// <summary>A model or another thing in the world. Its material stays as it is for all others who share it.</summary>
public sealed class RendererRenderInfo(Drawable drawable) : RenderInfo
{
    public override Color Color { get => drawable.GetColor(ValueName.Color); set => drawable.Set(ValueName.Color, value); }

    public override float Alpha { get => drawable.GetFloat(ValueName.Alpha); set => drawable.Set(ValueName.Alpha, value); }

    public override bool SupportsPropertyBlock => true;

    public override void SetMaterialPropertyBlock(ValueSet block) => drawable.Values = block;

    public override ValueSet GetMaterialPropertyBlock() => drawable.Values;

    public override Material GetRenderingMaterial() => drawable.OwnMaterials[0];

    public override void Disable() => drawable.Enabled = false;

    public override void Enable() => drawable.Enabled = true;
}
