namespace OBRIN;

/// <summary>The country for which the player drives.</summary>
public class ChooseFlagWindowControl : ModalWindow, IChooseFlagWindow
{
    /// <param name="country">Two capital letters.</param>
    [Callable]
    public void Choose(string country)
    {
        PlayerProfile.SetCountry(country);
        Hide();
    }
}
