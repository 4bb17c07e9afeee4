using Kerbline.Engine.Drawing;

namespace VirovovIror.Missions;

/// <summary>Pictures of the packs, by the key of the store item that opens them.</summary>
public class MissionPackImageDataObject : DataObject
{
    public const string path = "ConfigAssets/MissionPackIconsImageSet";

    public NameToImageMap[]? ImageSet;

    /// <summary>Null when the pack has none.</summary>
    public Picture? GetSprite(string packNameKey) => Array.Find(ImageSet ?? [], entry => entry.name == packNameKey)?.image;
}
