namespace VirovovIror.Radio;

/// <summary>Leads to a page of the web that a song names.</summary>
public sealed class RadioSocialButton : Behaviour
{
    public string url = "";

    /// <summary>Other kinds of address could start programs.</summary>
    [Callable]
    public void OpenURL()
    {
        if (Uri.TryCreate(url, UriKind.Absolute, out var page) && (page.Scheme == Uri.UriSchemeHttp || page.Scheme == Uri.UriSchemeHttps))
            Device.Open(url);
    }
}
