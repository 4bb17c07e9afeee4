using VirovovIror.UI;

namespace PluginAgents.TarvoAsyncMultiplayer;

/// <summary>When there is a service for duels.</summary>
public class ShowElementWithTarvoAsyncMultiplayerAvailable : ShowElementWithConditionFullfiled
{
    public override bool IsConditionFullfiled() => TarvoAsyncMultiplayerManager.IsMultiplayerAvailable();

    protected override void Listen(bool on)
    {
        if (on)
            TarvoAsyncMultiplayerManager.MultiplayerInitializedEvent += SetState;
        else
            TarvoAsyncMultiplayerManager.MultiplayerInitializedEvent -= SetState;
    }
}
