using Kerbline.Engine.Drawing;
using VirovovIror.Missions;

namespace VirovovIror.Vehicles;

/// <summary>Pictures of the vehicles by their ids.</summary>
public class VehicleImageDataObject : DataObject
{
    public const string path = "ConfigAssets/VehicleIconsImageSet";

    public NameToImageMap[]? ImageSet;

    /// <summary>Null when there is none of that vehicle.</summary>
    public Picture? GetSprite(string vehicleId) => Array.Find(ImageSet ?? [], entry => entry.name == vehicleId)?.image;
}
