using PluginAgents;
using PM;
using Velmorin.Events;
using Velmorin.UI;
using VirovovIror.States;

namespace VirovovIror.UI;

/// <summary>The player's settings, in the menus and during a level.</summary>
public class SettingsWindow : StandardWindow
{
    public SettingsControls controls = new();

    /// <summary>Only outside of a level.</summary>
    public SceneObject? bottomBar;

    /// <summary>Way to enter a code for a gift, where there are such codes.</summary>
    public SceneObject? redeemButton;

    [Callable]
    public void ToggleMusic() => controls.ToggleMusic();

    [Callable]
    public void ToggleSounds() => controls.ToggleSounds();

    [Callable]
    public void OpenRedemCode() => PluginManager.GetRewardForCode();

    [Callable]
    public void ChangeConstent() => PluginManager.ChangeConsents();

    protected override void Initialize()
    {
        Core.Locale.LanguageChanged += UpdateLanguageName;
        redeemButton?.Active = false;
    }

    protected override void Destroyed()
    {
        Core.Locale?.LanguageChanged -= UpdateLanguageName;
        base.Destroyed();
    }

    protected override void OnWillShow()
    {
        AdShow.AdCom();
        bottomBar?.Active = Core.States.Active.Key != StateKeys.Gameplay;
        controls.Update();
        redeemButton?.Active = PluginManagerUtil.GetRemoteParamBool("REDEEM_CODE", false) && !Core.Plugins.Config.IsInReview();
        Core.UI.ShowWindow(WindowKeys.Background);
    }

    /// <summary>Who sets up his controls does not want to do it again after a power cut.</summary>
    protected override void OnWillHide() => Core.Data.SaveAll();

    private void UpdateLanguageName(string language) => controls.UpdateLanguageName();
}
