using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;
using VirovovIror.Multiplayer;

namespace Kerbline.Content.Screens.Together;

/// <summary>Whether the others come over a service or from the own network, as a picture.</summary>
public sealed class MultiplayerTypeSprite : Behaviour
{
    public IconWidget image = null!;
    public Outline localSprite = Icons.Network, onlineSprite = Icons.Multiplayer;

    protected override void Switched(bool on)
    {
        if (on)
            image.Icon = MultiplayerModule.connectionType == MultiplayerModule.ConnectionType.Photon ? onlineSprite : localSprite;
    }
}
