using Velmorin.UI;
using VirovovIror.Scoring;

namespace Kerbline.Content.Screens.Hud;

/// <summary>How often this drive can still be wound back for nothing; silent when there is no limit.</summary>
public sealed class RewindsLeft : Behaviour
{
    private CrashHandling? rules;

    public Label label = null!;

    protected override void Started()
    {
        rules = CrashHandling.Instance;
        rules?.RewindsLeftChanged += Show;
        Show();
    }

    protected override void Destroyed() => rules.Alive()?.RewindsLeftChanged -= Show;

    private void Show() => label.SetTextDirectly(rules?.RewindsLeft is { } left ? left.ToString() : "");
}
