using System.IO;
using Kerbline.Engine.Drawing;
using Velmorin.Plugins.Social;

namespace PM.CoreModule;

/// <summary>
/// The account with which the player uses this computer: most systems keep a picture of him there. It is read only after he has asked for it,
/// and never leaves the computer.
/// </summary>
internal sealed class ComputerAccount : IFacebook
{
    private const string isAllowedKey = "COMPUTER_ACCOUNT_PICTURE";
    private const long biggest = 10_000_000; // bytes

    public Picture? Picture { get; private set; }

    public event Action? LoginSucceeded;

    public event Action? LoginFailed;

    public bool IsLoggedIn() => Picture != null;

    public void Login()
    {
        Picture = Find();
        if (Picture == null)
        {
            LoginFailed?.Invoke();
            return;
        }

        Prefs.Set(isAllowedKey, 1);
        LoginSucceeded?.Invoke();
    }

    /// <summary>Who has once signed in stays so.</summary>
    public void ComeBack()
    {
        if (Prefs.GetInt(isAllowedKey) == 1)
            Picture = Find();
    }

    private static Picture? Find()
    {
        string home = Environment.GetFolderPath(Environment.SpecialFolder.UserProfile);
        string[] places =
        [
            Path.Combine(home, ".face"), Path.Combine(home, ".face.icon"),
            Path.Combine("/var/lib/AccountsService/icons", Environment.UserName),
        ];
        return places.Select(Read).FirstOrDefault(picture => picture != null);
    }

    private static Picture? Read(string path)
    {
        try
        {
            return new FileInfo(path) is { Exists: true, Length: <= biggest } ? Picture.Decode(File.ReadAllBytes(path)) : null;
        }
        catch (Exception problem) when (problem is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The picture of this computer's account cannot be read: {problem.Message}");
            return null;
        }
    }
}
