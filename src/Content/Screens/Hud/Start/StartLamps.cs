using Velmorin.UI;

namespace Kerbline.Content.Screens.Hud;

/// <summary>Where a level finds the lamps of its countdown.</summary>
public sealed class StartLamps : Behaviour
{
    public SceneObject[] red { get; } = new SceneObject[3];

    public SceneObject[] green { get; } = new SceneObject[3];

    /// <summary>Each holds one of both.</summary>
    public SceneObject[] frames { get; } = new SceneObject[3];

    public Label number = null!;
}
