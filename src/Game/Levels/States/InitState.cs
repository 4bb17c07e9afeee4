using PM;
using TarvoStore;
using Velmorin;
using Velmorin.Data.Preferences;
using Velmorin.States;
using Velmorin.UI;
using VirovovIror.Scoring;

namespace VirovovIror.States;

/// <summary>
/// The first moment of the game: makes it ready and goes on to the menu, or straight into the level that was chosen at the program's
/// start.
/// </summary>
public class InitState : State
{
    private const string wereLevelsUnlockedKey = "FrozenLakeLevelsChecked";

    /// <summary>Shows how far the start has come; may be missing.</summary>
    public Label? progressLabel;

    public override void BecameActive(State? previousActiveState)
    {
        base.BecameActive(previousActiveState);
        ApplicationInitialization.Instance.InitializeComponents();
        if (GameplaySettings.Mission.Value == null)
            StateSwitch.To(StateKeys.Menu);
        else if (PMProvidersManager.MayDrive)
            StateSwitch.To(StateKeys.Gameplay);
        else
            Core.BehaviourHost.StartTask(EnterLevelLater());
    }

    public override void BecameInactive(State? currentActiveState)
    {
        base.BecameInactive(currentActiveState);
        UnlockLevels();
    }

    public void UpdateProgressLabel(float value) => progressLabel?.SetParameter(0, value.ToString("0"));

    private static IEnumerator<Wait> EnterLevelLater()
    {
        // Before the menu nobody can be asked about his data, and without his answer no network comes.
        yield return Wait.Until(static () => PMProvidersManager.MayDrive || ConsentManager.instance is { IsAsking: true });
        StateSwitch.To(StateKeys.Gameplay);
    }

    /// <summary>Once, for owners of all missions: later packs bring levels that were not there when they bought.</summary>
    private static void UnlockLevels()
    {
        var wereUnlocked = Core.Data.GetProperty(wereLevelsUnlockedKey, false, Persistence.CloudName);
        string[] wholes = [StoreKeys.UnlockAllMissions, StoreKeys.UnlockAllMissionsOld, StoreKeys.Deluxe];
        if (wereUnlocked || !wholes.Any(Core.Store.IsItemPurchased))
            return;

        LevelScoreDataManager.Instance.UnlockAllLevels();
        wereUnlocked.Value = true;
    }
}
