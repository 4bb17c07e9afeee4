namespace Kerbline.Plugins.Channel;

/// <summary>The same words for the older bridge.</summary>
public static class AD
{
    public static string Video { get; } = ClientIde.Video;

    public static string NativeNt { get; } = ClientIde.NativeNt;

    public static string Native { get; } = ClientIde.Native;

    public static string iconNative { get; } = ClientIde.iconNative;

    public static string HideNative { get; } = ClientIde.HideNative;

    public static string Quit { get; } = ClientIde.Quit;

    public static string MoreExciting { get; } = ClientIde.MoreExciting;

    public static string Yscl { get; } = ClientIde.Yscl;

    public static string Alert { get; } = ClientIde.Alert;

    public static string Toast { get; } = ClientIde.Toast;

    public static string TestNative { get; } = ClientIde.TestNative;

    public static string TestInterstitial { get; } = ClientIde.TestInterstitial;

    public static string TestVideo { get; } = ClientIde.TestVideo;

    public static string Table { get; } = "ADShowTable";
}
