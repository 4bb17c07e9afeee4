using Kerbline.Engine.Drawing;

namespace PM;

/// <summary>The same with a picture from any address. Without the picture it asks all the same.</summary>
public class IOSPopupWithImg : PMPopup, IPopupWithImg
{
    private const string Tag = "PMPopup ";

    /// <summary>Questions whose pictures are on their way, by the tag of the picture.</summary>
    private readonly Dictionary<string, Action<Picture?>> waiting = [];

    public void ShowPopup(string imgUrl, string title, string message, string[] buttons)
    {
        string tag = Tag + imgUrl;
        bool isAsked = waiting.ContainsKey(tag);
        waiting[tag] = picture => Show(title, message, buttons, picture);
        if (isAsked)
            return;

        PMNewResourceManager.AddResourceFromInternet(PMNResourceType.texture, tag, imgUrl, reloadIfExist: false);
        PMNewResourceManager.LoadResource(tag, useFIFO: true);
    }

    protected override void Created()
    {
        PMNewResourceManager.ResourceLoadedEvent += TakePicture;
        PMNewResourceManager.FailToLoadResourceEvent += DoWithout;
    }

    protected override void Destroyed()
    {
        PMNewResourceManager.ResourceLoadedEvent -= TakePicture;
        PMNewResourceManager.FailToLoadResourceEvent -= DoWithout;
    }

    private void TakePicture(object content, string tag)
    {
        if (waiting.Remove(tag, out var ask))
            ask(content as Picture);
    }

    private void DoWithout(string tag)
    {
        PMLogger.Log("Download Icon Texture impossible");
        if (waiting.Remove(tag, out var ask))
            ask(null);
    }
}
