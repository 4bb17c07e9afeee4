using Kerbline.Plugins.Outside;
using Velmorin.UI;

namespace Kerbline.Plugins.Channel;

/// <summary>Shows those buttons that the channel wants.</summary>
public sealed class InFoScript : Behaviour, ILanguageComponent
{
    /// <summary>Its policy.</summary>
    public SceneObject YINSIcl = null!;

    /// <summary>Its other games.</summary>
    public SceneObject MOREGAME = null!;

    /// <summary>Where players get help.</summary>
    public SceneObject EMAil = null!;
    public Label email = null!;

    private string address = "";

    /// <summary>Opens a letter to it; where no program writes letters, the address waits in the clipboard.</summary>
    [Callable]
    public void WriteMail()
    {
        if (Device.Open($"mailto:{address}"))
            return;

        Device.Clipboard = address;
        ShortMessage.Show(string.Format(Core.Locale.GetString("channelMailCopied"), address));
    }

    public void ChangLanguage(Language language) => email.SetTextDirectly((language == Language.Chinese ? "客服邮箱:" : "email:") + address);

    protected override void Started() => ClientIdeSystem.Control(ClientIde.ChannelInfo, (ChannelObj channel) =>
    {
        if (!IsAlive)
            return;

        YINSIcl.Active = channel.ysclBtn;
        MOREGAME.Active = channel.moreGames;
        EMAil.Active = channel.showMail;
        address = channel.mail;
        ChangLanguage(LanguageManager.mLanguage);
    });
}
