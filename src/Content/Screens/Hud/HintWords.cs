using VirovovIror;

namespace Kerbline.Content.Screens.Hud;

/// <summary>
/// What hints and tips may name: the player's keys, see <see cref="KeyNames"/>, then {3} left and {4} right. Who drives on the left sees
/// the town mirrored, so these two change places with him.
/// </summary>
internal static class HintWords
{
    private const string left = "hintLeft";
    private const string right = "hintRight";

    public static string[] Now()
    {
        bool isMirrored = PropertyKeys.InvertCamera.Value;
        return
        [
            .. KeyNames.Now(),
            Core.Locale.GetString(isMirrored ? right : left),
            Core.Locale.GetString(isMirrored ? left : right)
        ];
    }
}
