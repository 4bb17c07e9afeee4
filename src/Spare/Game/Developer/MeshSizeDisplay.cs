using Kerbline.Engine.Drawing;

namespace VirovovIror;

/// <summary>How much room something drawn takes in the world, for whoever looks at its values.</summary>
public class MeshSizeDisplay : Behaviour
{
    public Bounds rendererBounds { get; private set; }

    protected override void Started() => Measure();

    protected override void Frame() => Measure();

    private void Measure() => rendererBounds = Object.Get<Drawable>()?.Bounds ?? default;
}
