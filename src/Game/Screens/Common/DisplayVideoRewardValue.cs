using VideoAdBehaviours;

namespace VirovovIror.UI;

/// <summary>Keeps a text at what a video pays.</summary>
public class DisplayVideoRewardValue : Behaviour
{
    /// <summary>The place in the game.</summary>
    public string videoKey = "";

    /// <summary>What stands before the number.</summary>
    public string sign = "";

    public ILabel? label;

    protected virtual int Reward => VideoForCurrency.GetVideoReward(videoKey);

    protected override void Started()
    {
        Core.Plugins.Initialized += Show;
        ApplicationInitialization.Refresh += Show;
    }

    protected override void Switched(bool on)
    {
        if (on)
            Show();
    }

    protected override void Destroyed()
    {
        Core.Plugins?.Initialized -= Show;
        ApplicationInitialization.Refresh -= Show;
    }

    private void Show() => label?.SetTextDirectly($"{sign}{Reward}");
}
