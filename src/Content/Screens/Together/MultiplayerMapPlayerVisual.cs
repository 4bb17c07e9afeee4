using Kerbline.Content.Look;
using Kerbline.Content.Screens.Hud;
using Velmorin.Networking;
using VirovovIror.Multiplayer;

namespace Kerbline.Content.Screens.Together;

/// <summary>In a match the player's own arrow on a map has the colour in which the others see him.</summary>
public sealed class MultiplayerMapPlayerVisual : Behaviour
{
    protected override void Switched(bool on)
    {
        if (on)
            Object.Get<PlayerSign>()?.Color = MultiplayerModule.useMultiplayer && Networking.myPlayer is { } me ? MultiplayerModule.GetPlayerColor(me) : Palette.Text;
    }
}
