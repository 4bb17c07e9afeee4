using VirovovIror;
using VirovovIror.Controls;

namespace Kerbline.Content.Screens.Hud;

/// <summary>
/// What hints and tips may name: the player's keys, see <see cref="KeyNames"/>, then {3} left and {4} right, then {5} the key of the
/// lamps, {6} that of the wipers, {7} that which winds back and {8} that which keeps the speed. Who drives on the left sees
/// the town mirrored, so left and right change places with him.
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
            Core.Locale.GetString(isMirrored ? left : right),
            KeyNames.Of(DriverActions.Lights),
            KeyNames.Of(DriverActions.Wipers),
            KeyNames.Of(DriverActions.Rewind),
            KeyNames.Of(DriverActions.CruiseControl)
        ];
    }
}
