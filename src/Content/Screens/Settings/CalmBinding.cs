using Velmorin.Data.Bindings;
using Velmorin.UI;
using VirovovIror;
using VirovovIror.Controls;

namespace Kerbline.Content.Screens.Settings;

/// <summary>The bar beside it tells how calmly the car follows wheel, stick and mouse, within what the present vehicle allows.</summary>
public sealed class CalmBinding : FloatPropertyValueBinding
{
    public CalmBinding() => (prefKey, defaultValue) = (PropertyKeys.CarSensitivitySteering.Key, PropertyKeys.CarSensitivitySteering.Default);

    protected override void Started()
    {
        var bar = Object.Get<Slider>()!;
        (bar.minValue, bar.maxValue) = (PlayerInput.minSteerSensitivity, PlayerInput.maxSteerSensitivity);
        base.Started();
    }
}
