using Kerbline.Engine.Interface;
using Velmorin;
using Velmorin.Data.Preferences;

namespace VirovovIror.UI;

/// <summary>A round gauge that fills with a shared value from 0 to 1, in forty steps.</summary>
public class TachometerDigital : Behaviour
{
    private const float step = 0.025f;

    /// <summary>The next step must not shine through.</summary>
    private const float gap = 0.003f;

    /// <summary>Shared value of this run.</summary>
    [KeyOf(KeyKind.Property)]
    public string propertyName = "";
    public PictureWidget radialImage = null!;

    protected override void Created()
    {
        Show(0);
        var property = Core.Data.GetProperty(propertyName, 0f, Persistence.VolatileName);
        Listen(() => property.ValueChanged += Show, () => property.ValueChanged -= Show);
    }

    private void Show(float share) => radialImage.FillAmount = MathF.Truncate(share / step) * step - gap;
}
