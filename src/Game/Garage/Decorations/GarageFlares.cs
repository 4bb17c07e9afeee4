using VirovovIror.Controls;
using VirovovIror.Traffic;

namespace Garage;

/// <summary>The vehicle in the garage wakes up: its lamps come on as the camera flies up to it.</summary>
public class GarageFlares : Behaviour
{
    private const float nearest = 0.9f;

    private float shown;

    public IVehicleLamps carFlares = null!;

    /// <summary>Metres that the camera has still to go when they begin to glow.</summary>
    public float maxRange = 2.5f;

    /// <summary>Of the lamps, when it is there.</summary>
    public float startBrightness = 0.7f;

    /// <summary>Somebody else had the lamps for a while.</summary>
    public void ShowAgain() => shown = -1;

    protected override void LateFrame()
    {
        if (NewGarage.GarageManager.Instance is not { } garage)
            return;

        float brightness = 0;
        if (garage is { garageCamera: { Active: true } eye, CurrentList: { } list } && list.CurrentGarageVehicle.modelReference == Object)
        {
            float left = Vector3.Distance(eye.Transform.Position, list.cameraPosition.Position);
            brightness = startBrightness * (1 - TrafficUtils.Range(nearest, maxRange, 0, 1, left));
        }

        if (brightness == shown)
            return;

        shown = brightness;
        carFlares.SetLamp(VehicleLamp.Head, brightness);
        carFlares.SetLamp(VehicleLamp.Tail, brightness);
    }
}
