using Kerbline.Engine.Drawing;
using Velmorin.UI;

namespace Kerbline.Plugins.Outside;

/// <summary>
/// Stands for the panel in which a phone asks with which program something is to be shared. Here the player takes it himself: nothing is sent.
/// </summary>
public abstract class ShareWindow : ModalWindow
{
    public const string WindowKey = "Share", Template = "Screens/" + WindowKey;

    /// <param name="text">What the player wants to say.</param>
    /// <param name="subject">Of a mail; empty: none.</param>
    /// <param name="picture">Null: words alone.</param>
    public void Share(string text, string subject, Picture? picture)
    {
        Present(text, subject, picture);
        Show();
    }

    protected abstract void Present(string text, string subject, Picture? picture);
}
