using Velmorin;
using Velmorin.UI;
using Velmorin.UI.Internal;
using VirovovIror.Scoring;

namespace VirovovIror.UI;

/// <summary>Asks whether the run goes on after a crash; <see cref="CrashHandling"/> opens it when the player has a choice.</summary>
public class CrashedModal : ModalWindow
{
    public Label titleLabel = null!;

    /// <summary>After hitting a person.</summary>
    [KeyOf(KeyKind.Text)] public string crashedKey = "crashedModalTitle";
    [KeyOf(KeyKind.Text)] public string failedKey = "failed";

    /// <summary>Where there is nothing to pass.</summary>
    [KeyOf(KeyKind.Text)] public string endedKey = "endDrive";

    /// <summary>Takes over at once from a hiding that still runs.</summary>
    public override void Show(ShowCallArgs args)
    {
        args.SkipQueue |= args.OverrideCall && !args.IsTerminated;
        base.Show(args);
    }

    protected override void OnWillShow()
    {
        base.OnWillShow();
        bool hasHurt = CrashHandling.Instance?.CurrentCrashContext == CrashHandling.CrashContext.CruelCrash;
        titleLabel.SetText(hasHurt ? crashedKey : EndScreenWindow.IsFreeDrive ? endedKey : failedKey);
    }
}
