namespace VirovovIror.UI;

/// <summary>By what the outside configuration says. A service has a newer one only when the first pages stand.</summary>
public abstract class ShowElementByConfiguration : ShowElementWithConditionFullfiled
{
    protected override void Listen(bool on)
    {
        if (on)
            Core.Plugins.Config.NewConfigDownloaded += SetState;
        else
            Core.Plugins?.Config.NewConfigDownloaded -= SetState;
    }
}
