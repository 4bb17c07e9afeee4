using Kerbline.Engine.Drawing;

namespace VirovovIror.UI;

/// <summary>Where every screen gets the picture of a vehicle, in the colour that the player chose for it.</summary>
public sealed class VehicleImageSingleton
{
    public static VehicleImageSingleton Instance => instance.Value;

    /// <param name="carName">A vehicle id; null for an unknown one.</param>
    public Picture? GetSpriteOfCar(string carName) =>
        Assets.Load<VehicleImageDataObject>(VehicleImageDataObject.path)?.GetSprite(carName);

    private static readonly PerRun<VehicleImageSingleton> instance = new(() => new());
}
