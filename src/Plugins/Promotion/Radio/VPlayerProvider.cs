using PM;

/// <summary>Brings promoting songs to the radio, where the configuration has some for the player's language.</summary>
public sealed class VPlayerProvider : Behaviour, IProvider, IConsent
{
    private bool hasConsent;

    /// <summary>False until it was set up.</summary>
    public bool IsProviderEnable { get; set; }

    /// <summary>Nothing of it ever covers the game.</summary>
    public event AdAction? FalseBackFromBackgroundEvent { add { } remove { } }

    public void SetConsent(bool hasConsent) => this.hasConsent = hasConsent;

    public void ChangeConsent(bool changeConsent) { }

    public void Initialize(Transform? parent, string?[]? ids)
    {
        if (!hasConsent || VPlayerCrosspromo.Current != null)
            return;

        if (PluginManager.IsInReview())
        {
            Log.Error("==== vplayer is in review");
            return;
        }

        if (parent != null)
            Transform.SetParent(parent);

        string[] languages = PluginManager.GetParameter("Zirivav_AvailableLocalizations").Split(';');
        if (languages.Contains(PluginManager.GetDeviceLanguage()))
            Object.Add<VPlayerCrosspromo>();

        IsProviderEnable = true;
    }
}
