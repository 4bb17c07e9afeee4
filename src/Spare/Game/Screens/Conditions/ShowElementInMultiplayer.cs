using Velmorin.Networking;

namespace VirovovIror.UI;

/// <summary>As long as the player has come this far on his way to others.</summary>
public class ShowElementInMultiplayer : ShowElementWithConditionFullfiled
{
    public ConnectionStatus status;

    public override bool IsConditionFullfiled() => Networking.connectionState == status;
}
