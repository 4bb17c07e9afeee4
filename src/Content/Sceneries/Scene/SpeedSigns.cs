using Kerbline.Content.Sceneries.Furniture.Models;
using Kerbline.Engine.Drawing;
using Velmorin;
using VirovovIror;

namespace Kerbline.Content.Sceneries.Scene;

/// <summary>All signs of one speed limit. They say it as the speedometer does, in km/h or in miles. Lies beside their models.</summary>
internal sealed class SpeedSigns : Behaviour
{
    private SmartProperty<bool>? inMiles;
    private int shown;

    /// <summary>In km/h, as the models show it at first.</summary>
    public int Limit { get; set; }

    protected override void Started()
    {
        shown = Limit;
        if (!Core.IsInitialized)
            return;

        inMiles = SpeedUnitSettings.IsMphUnit;
        inMiles.ValueChanged += Show;
        Show(inMiles.Value);
    }

    protected override void Destroyed() => inMiles?.ValueChanged -= Show;

    private void Show(bool miles)
    {
        int number = miles && SpeedUnitSettings.speedLimitConversionTable.TryGetValue(Limit, out int converted) ? converted : Limit;
        if (number == shown)
            return;

        shown = number;
        var sign = StreetThings.SpeedSign(number);
        var models = Object.Get<ManyModels>()!;
        (models.Mesh, models.ShadowMesh) = (sign.Near, sign.Far);
    }
}
