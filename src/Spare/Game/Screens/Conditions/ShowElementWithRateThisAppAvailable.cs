namespace VirovovIror.UI;

/// <summary>Where the game can be rated.</summary>
public class ShowElementWithRateThisAppAvailable : ShowElementWithConditionFullfiled
{
    public override bool IsConditionFullfiled() => Core.Plugins.Social.Rating.IsAvailable();

    protected override void Listen(bool on)
    {
        if (on)
            Core.Plugins.Initialized += SetState;
        else
            Core.Plugins?.Initialized -= SetState;
    }
}
