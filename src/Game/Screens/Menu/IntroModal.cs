using Velmorin.UI;

namespace VirovovIror.UI;

/// <summary>The words before a lesson.</summary>
public class IntroModal : ModalWindow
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
