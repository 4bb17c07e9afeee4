/// <summary>A provider that handles data of the player.</summary>
public interface IConsent
{
    /// <summary>Before it is initialised.</summary>
    void SetConsent(bool hasConsent);

    /// <summary>The player has answered again.</summary>
    void ChangeConsent(bool changeConsent);
}
