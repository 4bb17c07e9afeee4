using Garage;
using TarvoStore;
using Velmorin.Events;
using Velmorin.UI;
using VirovovIror.Levels;
using VirovovIror.Missions;

namespace VirovovIror.UI;

/// <summary>What a new player is asked before his first lesson.</summary>
public class SettingsModal : ModalWindow
{
    public SettingsControls controls = new();

    /// <summary>Name of the pack whose first mission is the first level.</summary>
    public string tutorialMissionPack = MissionPacksConfigNode.Licence;

    [Callable]
    public void ToggleMusic() => controls.ToggleMusic();

    [Callable]
    public void ToggleSounds() => controls.ToggleSounds();

    [Callable]
    public void FirstPlay()
    {
        if (MissionPacksConfigNode.Current.GetMissionPackByName(tutorialMissionPack) is not { Missions: [var first, ..] } pack)
        {
            Log.ErrorFormat("The pack \"{0}\" has no mission to begin with.", tutorialMissionPack);
            return;
        }

        NewMenuWindow.SetDifficulty(); // he may have been in the settings before
        GameplaySettings.MissionPack.Value = pack;
        GameplaySettings.Mission.Value = first;
        PropertyKeys.IsFirstPlay.Value = false;
        Core.Store.UnlockStoreItem(StoreKeys.FirstVehicle);
        GarageConfigDataManager.Instance.Config.SetupSelectedVehicles();
        LevelLoader.LoadLevel();
    }

    protected override void Initialize() => Core.Locale.LanguageChanged += UpdateLanguageName;

    protected override void Destroyed()
    {
        Core.Locale?.LanguageChanged -= UpdateLanguageName;
        base.Destroyed();
    }

    protected override void OnWillShow() => controls.Update();

    private void UpdateLanguageName(string language) => controls.UpdateLanguageName();
}
