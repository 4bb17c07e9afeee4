using Kerbline.Content.Missions;
using Velmorin.UI;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Selection;

/// <summary>Says on a free drive's panel how many of its coins the player has found, each time it is shown.</summary>
public sealed class FoundCoinsLabel : Behaviour
{
    public MissionPackPanel panel = null!;
    public Label label = null!;

    protected override void Switched(bool on)
    {
        if (!on || panel.MissionPack is not { } pack)
            return;

        var hunt = CoinHunt.Of(pack);
        label.SetTextDirectly($"{hunt.Found} / {hunt.All}");
    }
}
