namespace VirovovIror.UI;

/// <summary>The words before a lesson. Reading costs no time.</summary>
public class IntroModal : RestingModal
{
    public Label headerLabel = null!;
    public Label messageLabel = null!;

    /// <summary>Both by key.</summary>
    public void Show(string header, string message)
    {
        headerLabel.SetText(header);
        messageLabel.SetText(message);
        Show();
    }
}
