using Velmorin.Data.Preferences;
using VirovovIror;
using VirovovIror.Cameras;

namespace Kerbline.Content.Player;

/// <summary>What the player has chosen in an older version, where the setting has another name now.</summary>
internal static class OlderChoices
{
    /// <summary>Switched off, the view stayed behind in reverse.</summary>
    private static readonly string[] reverseViews = ["viewLooksBack", "viewFromAbove"];

    /// <summary>Once the framework has started, before anybody reads the newer ones.</summary>
    public static void TakeOver()
    {
        bool isNewer = Core.Data.ContainsPropertyKey(PropertyKeys.ReverseView.Key);
        foreach (string key in reverseViews.Where(Core.Data.ContainsPropertyKey))
        {
            if (!isNewer && !Core.Data.GetProperty(key, true, Persistence.LocalName).Value)
                PropertyKeys.ReverseView.Value = (int)ReverseView.FromBehind;

            Core.Data.RemoveProperty(key);
        }
    }
}
