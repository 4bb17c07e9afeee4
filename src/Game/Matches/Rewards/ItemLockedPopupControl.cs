namespace OBRIN;

/// <summary>The player has chosen something to wear that is not his yet.</summary>
public class ItemLockedPopupControl : ModalWindow
{
    /// <summary>Where such things come from.</summary>
    [Callable]
    public void ShowChests()
    {
        Hide();
        Betting.OnGetMoreStuffRequested();
    }
}
