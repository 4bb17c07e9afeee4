using Kerbline.Engine.Drawing;
using VirovovIror.Gameplay;

namespace VirovovIror.Utilities;

/// <summary>Dims a shine with the vehicle's distance, so that far lamps do not outshine near ones.</summary>
public class FlareScaler : Behaviour
{
    private const float extraBrightness = 0.5f;

    /// <summary>Null: the one on its own object.</summary>
    public GlowSpot? Lens;

    private float brightness;

    protected override void Started()
    {
        Lens ??= Object.Get<GlowSpot>();
        if (Lens == null)
            Enabled = false;
        else
            brightness = Lens.Brightness + extraBrightness;
    }

    protected override void Frame()
    {
        if (Lens.Alive() is not { Enabled: true } shine || GameManager.Instance?.Vehicle.Alive() is not { } vehicle)
            return;

        float distance = Vector3.Distance(Transform.Position, vehicle.Transform.Position);
        shine.Brightness = brightness / MathF.Max(MathF.Sqrt(distance), 0.01f);
    }
}
