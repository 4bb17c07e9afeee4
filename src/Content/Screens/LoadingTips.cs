using Kerbline.Content.Screens.Hud;
using VirovovIror;
using VirovovIror.Hints;

namespace Kerbline.Content.Screens;

/// <summary>Names the player's own keys, and leaves out what does not hold on his side of the road.</summary>
public sealed class LoadingTips : HintsLoader
{
    protected override string[] Values => HintWords.Now();

    protected override bool Fits(string hint) =>
        (hint != Rules.LoadingHints.RightOnRed || !PropertyKeys.InvertCamera.Value)
        && (GameplaySettings.MissionPack.Value != null || !Rules.LoadingHints.IsForSomeMissions(hint));
}
