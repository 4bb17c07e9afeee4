using PM;
using Velmorin.Hosting;

/// <summary>The network of short messages on a computer that has no program for it: nothing is ever sent.</summary>
public sealed class MacOSTwitterProvider : Behaviour, IProvider
{
    public bool IsProviderEnable { get; set; } = true;

    public event AdAction? FalseBackFromBackgroundEvent;

    public void Initialize(Transform? parent, string?[]? ids)
    {
        PMLogger.Log("Start Twitter Initialization");
        if (parent != null)
            Transform.SetParent(parent);

        PMLogger.Log("Finish Twitter Initialization");
    }

    public bool CanUserTweet() => false;

    public void Tweet(string status) { }

    public void Tweet(string status, string pathToImage) { }

    public void Tweet(string status, string pathToImage, string link) { }

    public void TweetWithUrlGraphic(string status, string urlToImage, string link) { }

    /// <summary>Nobody takes the answer.</summary>
    public static IEnumerator<Wait> DownloadResource(string url, string status, string link)
    {
        PMLogger.Log($"Twitter START DOWNLOAD graphics {url}");
        yield return Web.Get(url);
    }

    /// <summary>For its pictures, among the player's files. Made when it is missing.</summary>
    public static string GetResourcesDirectoryPath() => Directory.CreateDirectory(Files.UserFolder + "/Twitter").FullName;

    public void OnFalseBackFromBackground() => EachHandler.Call(FalseBackFromBackgroundEvent, handler => handler());
}
