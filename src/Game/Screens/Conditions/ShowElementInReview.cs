namespace VirovovIror.UI;

/// <summary>While the shop of the platform looks at this edition.</summary>
public class ShowElementInReview : ShowElementWithConditionFullfiled
{
    public override bool IsConditionFullfiled() => Core.Plugins.Config.IsInReview();

    protected override void Listen(bool on)
    {
        if (on)
            Core.Plugins.Initialized += SetState;
        else
            Core.Plugins?.Initialized -= SetState;
    }
}
