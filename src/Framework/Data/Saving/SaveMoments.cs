using Velmorin.Data;
using Velmorin.Data.Preferences;
using Velmorin.DataLegacy.Save.Config;
using Prefs = Velmorin.DataLegacy.Preferences.Prefs;

namespace Velmorin.DataLegacy.Save;

/// <summary>
/// Decides when values are saved: when the player leaves the window or the program, and if wanted after every change.
/// </summary>
internal sealed class SaveMoments : IDisposable
{
    private readonly Prefs prefs;
    private readonly SavingMode mode;
    private readonly Func<bool> save;

    public SaveMoments(Prefs prefs, SavingMode mode, Func<bool> save)
    {
        this.prefs = prefs;
        this.mode = mode;
        this.save = save;
        if (mode is not (SavingMode.Minimal or SavingMode.Aggresive))
            return;

        Core.BehaviourHost.ApplicationPause += OnPause;
        Core.BehaviourHost.ApplicationFocus += OnFocus;
        Core.BehaviourHost.ApplicationQuit += Save;
        if (mode != SavingMode.Aggresive)
            return;

        prefs.PrefCreated += OnPrefCreated;
        prefs.PrefRemoved += OnPrefRemoved;
        foreach (var pref in prefs.GetAllPrefs().Values)
            Watch(pref);
    }

    /// <summary>Saves after changes of this value, when that is the mode.</summary>
    public void Watch(Pref pref)
    {
        if (mode != SavingMode.Aggresive || pref.property == null)
            return;

        pref.property.ValueChanged -= OnValueChanged;
        pref.property.ValueChanged += OnValueChanged;
    }

    public void Dispose()
    {
        Core.BehaviourHost.ApplicationPause -= OnPause;
        Core.BehaviourHost.ApplicationFocus -= OnFocus;
        Core.BehaviourHost.ApplicationQuit -= Save;
        prefs.PrefCreated -= OnPrefCreated;
        prefs.PrefRemoved -= OnPrefRemoved;
        foreach (var pref in prefs.GetAllPrefs().Values)
        {
            if (pref.property != null)
                pref.property.ValueChanged -= OnValueChanged;
        }
    }

    private void Save() => save();

    private void OnPause(bool isPaused) => save();

    /// <summary>A desktop window is often left without being minimised, and closed from there.</summary>
    private void OnFocus(bool hasFocus)
    {
        if (!hasFocus)
            save();
    }

    private void OnPrefCreated(string key, Pref pref) => Watch(pref);

    private void OnPrefRemoved(string key, Pref pref) => save();

    private void OnValueChanged(ISmartProperty property) => save();
}
