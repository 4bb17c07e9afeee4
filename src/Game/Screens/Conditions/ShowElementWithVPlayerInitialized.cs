using PM;

namespace VirovovIror.UI;

/// <summary>Where there is music to be heard.</summary>
public class ShowElementWithVPlayerInitialized : ShowElementWithConditionFullfiled
{
    public override bool IsConditionFullfiled() => VPlayer.Instance.Available;

    protected override void Listen(bool on)
    {
        if (on)
            Core.Plugins.Initialized += SetState;
        else
            Core.Plugins?.Initialized -= SetState;
    }
}
