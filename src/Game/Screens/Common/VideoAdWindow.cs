using ExponeaImplementation;

namespace VirovovIror.UI;

/// <summary>Reports that the window beside it offers a clip, each time it opens with one.</summary>
public class VideoAdWindow : Behaviour
{
    /// <summary>The place in the game.</summary>
    public string videoAdKey = "";

    private IWindow? menu;

    protected override void Started()
    {
        menu = Object.Get<Window>();
        menu?.WillShow += Report;
    }

    protected override void Destroyed() => menu?.WillShow -= Report;

    private void Report()
    {
        if (!Core.Adverts.Videos.IsAvailable(videoAdKey))
            return;

        if (videoAdKey == "crash")
            ExponeaWrapper.ReportAd("offered", "game", "rewind", 1, "video");
        else if (videoAdKey == "unlockLevel")
            ExponeaWrapper.ReportAd("offered", PropertyKeys.WhereIsButton.Value, "level", 1, "video");
    }
}
