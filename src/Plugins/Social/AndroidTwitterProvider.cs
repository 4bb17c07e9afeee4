using Kerbline.Engine.Drawing;
using Kerbline.Plugins.Outside;
using PM;
using Velmorin.Hosting;

/// <summary>
/// Posts short messages, with a picture where the network's own program is there to take it. The player signs in first, and sees each message before
/// it goes out. There is one at a time; a new one takes the place of the last.
/// </summary>
public sealed class AndroidTwitterProvider : Behaviour, IProvider
{
    public const string Tag = "TW";

    private const string ownProgram = "com.twitter.android";
    private static readonly string[] sendButtons = ["Cancel", "Send"];

    private readonly TwitterClient client = new();
    private Post? waiting;
    private bool isSigningIn;

    /// <summary>For the whole program, as the account is the player's.</summary>
    public static bool IsAuthenticated => isAuthenticated.Value;

    public bool IsProviderEnable { get; set; } = true;

    public event AdAction? FalseBackFromBackgroundEvent;

    public void Initialize(Transform? parent, string?[]? ids)
    {
        PMLogger.Log("Start Twitter Initialization");
        if (parent != null)
            Transform.SetParent(parent);

        client.Started += _ => isAuthenticated.Value |= client.IsAuthenticated;
        client.SignedIn += HandleSignIn;
        client.Posted += HandlePost;
        if (!client.IsStarted)
            client.Start(ids?.ElementAtOrDefault(0), ids?.ElementAtOrDefault(1));

        PMLogger.Log("Finish Twitter Initialization");
    }

    public bool CanUserTweet() => IsAuthenticated;

    public void Tweet(string status) => Begin(new Post(status, ""));

    /// <param name="pathToImage">Among the player's files; others are not read.</param>
    public void Tweet(string status, string pathToImage) => Begin(new Post(status, pathToImage));

    public void Tweet(string status, string pathToImage, string link) => Tweet(status, pathToImage);

    public void TweetWithUrlGraphic(string status, string urlToImage, string link) => Begin(new Post(status, urlToImage));

    public void LogIn()
    {
        if (!IsAuthenticated)
            client.SignIn();
    }

    public void LogOut()
    {
        isAuthenticated.Value = false;
        client.SignOut();
    }

    public void OnAuth() => isAuthenticated.Value = true;

    public void HandleloginSucceededEvent(string text) => PMLogger.Log("TWITTER LOGGED IN");

    public void OnFalseBackFromBackground() => EachHandler.Call(FalseBackFromBackgroundEvent, handler => handler());

    private void Begin(Post post)
    {
        (waiting, isSigningIn) = (post, !IsAuthenticated);
        if (IsAuthenticated)
            RunTask(Prepare(post));
        else
            LogIn();
    }

    private void HandleSignIn(bool isDone)
    {
        PMLogger.Log(isDone ? "OnAuthCompleteAction IsSucceeded" : "OnAuthCompleteAction Error");
        isAuthenticated.Value = isDone;
        if (!isSigningIn)
            return; // two messages have asked for it

        isSigningIn = false;
        if (isDone && waiting != null)
            RunTask(Prepare(waiting));
        else
            waiting = null;
    }

    private IEnumerator<Wait> Prepare(Post post)
    {
        Picture? picture = null;
        if (Uri.TryCreate(post.Picture, UriKind.Absolute, out var address) && address.Scheme is "http" or "https")
        {
            var call = Web.Get(post.Picture);
            yield return call;
            picture = call.Error == null ? Picture.Decode(call.Result!.Body) : null;
            if (picture == null)
                PMLogger.Log($"Twitter CAN'T DWONLOAD graphics {post.Picture}");
        }
        else if (post.Picture != "")
        {
            picture = ReadOwn(post.Picture);
        }

        if (waiting == post)
            OutsideDevice.Ask("Twitter", post.Status, sendButtons, answer => Finish(post, picture, isAgreed: answer == 1));
    }

    private void Finish(Post post, Picture? picture, bool isAgreed)
    {
        if (waiting == post)
            waiting = null;

        if (!isAgreed)
            return;

        if (picture != null && PluginManager.AppIsInstalled(ownProgram))
            OutsideDevice.Share(post.Status, "Twitter", picture);
        else
            client.Post(post.Status);
    }

    private static void HandlePost(bool isDone)
    {
        if (isDone)
            ShowSuccessMsg();
        else
            PMLogger.Log("Oops! Posting failed. Something went wrong.");
    }

    private static void ShowSuccessMsg() => PluginManager.ShowPopup(
        Remote("OBRIN_TWITTER_SHARED_TITLE", "Success!"), Remote("OBRIN_TWITTER_SHARED_MSG", "Tweet posted"), "OK");

    private static string Remote(string key, string usual) => PluginManager.GetRemoteParameter(key) is { Length: > 0 } text ? text : usual;

    private static Picture? ReadOwn(string path)
    {
        string full = Path.GetFullPath(path, Files.UserFolder);
        return full.StartsWith(Files.UserFolder + Path.DirectorySeparatorChar, StringComparison.Ordinal) && Files.Read(full) is { } content
            ? Picture.Decode(content)
            : null;
    }

    /// <param name="Status">The message.</param>
    /// <param name="Picture">Path or address; empty: none.</param>
    private sealed record Post(string Status, string Picture);

    private static readonly PerRun<bool> isAuthenticated = new();
}
