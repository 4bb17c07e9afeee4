using Velmorin.UI;

namespace VirovovIror.UI;

/// <summary>Where the platform has videos of one kind. Asked each time the window around it opens.</summary>
public class ShowElementWithVideoAds : ShowElementWithConditionFullfiled
{
    private StandardWindow? window;

    public string adType = "";

    public override bool IsConditionFullfiled() => Core.Plugins.Ads.Video.IsAvailable(adType);

    protected override void Listen(bool on)
    {
        window ??= Object.GetInParents<StandardWindow>(inactiveToo: true);
        if (on)
            window?.WillShow += SetState;
        else
            window?.WillShow -= SetState;
    }
}
