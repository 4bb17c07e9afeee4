namespace VirovovIror.UI;

/// <summary>Where the platform has achievements and leaderboards.</summary>
public class ShowElementWithGameCenterAvailable : ShowElementWithConditionFullfiled
{
    public override bool IsConditionFullfiled() => Core.Plugins.GameServices.IsAvailable();

    protected override void Listen(bool on)
    {
        if (on)
            Core.Plugins.Initialized += SetState;
        else
            Core.Plugins?.Initialized -= SetState;
    }
}
