using Kerbline.Engine.Hosting;

namespace Kerbline.Engine;

/// <summary>Where the system wants the data of this player.</summary>
internal static class PlayerFolder
{
    public static string Of(HostOptions options) =>
        Path.GetFullPath(options.UserFolder ?? Path.Combine(Home(), Application.Name));

    private static string Home()
    {
        string home = Environment.GetFolderPath(
            Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify);
        return home != "" ? home : Path.GetTempPath(); // accounts without a home exist
    }
}
