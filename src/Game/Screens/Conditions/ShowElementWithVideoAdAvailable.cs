namespace VirovovIror.UI;

/// <summary>While there is a video that pays a reward.</summary>
public class ShowElementWithVideoAdAvailable : ShowElementWithConditionFullfiled
{
    /// <summary>The place in the game.</summary>
    public string videoAdKey = "";

    public override bool IsConditionFullfiled() => Core.Adverts.Videos.IsAvailable(videoAdKey);

    protected override void Listen(bool on)
    {
        if (on)
            Core.Adverts.Videos.AvailabilityChanged += HandleChange;
        else
            Core.Adverts?.Videos.AvailabilityChanged -= HandleChange;
    }

    private void HandleChange(string key, bool isAvailable)
    {
        if (key == videoAdKey)
            SetState();
    }
}
