using Kerbline.Engine.Drawing;

namespace VirovovIror.Weather;

/// <summary>Rain behind a window or gate: a picture of it that slides over its object without an end.</summary>
public sealed class RainGarage : Behaviour
{
    /// <summary>Of the picture; length 1 moves at <see cref="RainSpeed"/>.</summary>
    public Vector2 RainDirection;

    /// <summary>How often the picture fits across and down.</summary>
    public Vector2 RainScale = Vector2.One;

    /// <summary>Pictures a second.</summary>
    public float RainSpeed;

    private Material? look;

    protected override void Started()
    {
        look = Object.Get<Model>()?.OwnMaterials[0];
        look?.PictureScale = RainScale;
    }

    protected override void Frame()
    {
        // Whole pictures make no difference, and large numbers would lose the small steps.
        var way = RainDirection * (float)(RainSpeed * Clock.Now % 1000);
        look?.PictureOffset = new Vector2(way.X % 1, way.Y % 1);
    }
}
