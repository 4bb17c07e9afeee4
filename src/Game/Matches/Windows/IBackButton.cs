namespace OBRIN;

/// <summary>A window of the mode that does something of its own when the player goes back.</summary>
public interface IBackButton
{
    void BackButton();
}
