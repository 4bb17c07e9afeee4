using Kerbline.Engine.Drawing;
using VirovovIror.Missions;

namespace VirovovIror.UI;

/// <summary>Where every screen gets the picture of a mission pack that can be bought.</summary>
public sealed class MissionPackImageSingleton
{
    public static MissionPackImageSingleton Instance => instance.Value;

    /// <param name="packName">Its store item; null for an unknown one.</param>
    public Picture? GetPackImage(string packName) =>
        Assets.Load<MissionPackImageDataObject>(MissionPackImageDataObject.path)?.GetSprite(packName);

    private static readonly PerRun<MissionPackImageSingleton> instance = new(() => new());
}
