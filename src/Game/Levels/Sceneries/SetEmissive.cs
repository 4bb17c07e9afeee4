using Kerbline.Engine.Drawing;

namespace VirovovIror.Levels;

/// <summary>What shines by itself also lights the ground round it, at half strength.</summary>
public class SetEmissive : Behaviour
{
    private const float strength = 0.5f;

    /// <summary>Metres beyond its own size.</summary>
    private const float reach = 5;

    protected override void Started()
    {
        if (Object.Get<Model>() is not { } model)
            return;

        var shine = new SceneObject("Shine", Transform);
        shine.Transform.Position = model.Bounds.Centre;
        shine.Add<Light>(light => (light.Color, light.Brightness, light.Range) = (Color.White, strength, model.Bounds.Size.Length() / 2 + reach));
    }
}
