using Kerbline.Engine.Hosting;
using Kerbline.Plugins.Channel;

namespace Kerbline.Spare.Tests.Plugins;

public sealed class ChannelMenus
{
    [Theory]
    [InlineData("Slices_huawei", false, false, false)]
    [InlineData("Vivo", false, false, true)]
    [InlineData("oppo", true, true, true)]
    [InlineData("vivo", true, false, true)] // as it was
    public void ShowWhatTheChannelsNameStandsFor(string channel, bool policy, bool games, bool mail)
    {
        using var game = new HeadlessHost();
        var menu = new SceneObject("Menu").Add<ChannelControl>();
        (menu.YSCLBTN, menu.More, menu.emaill) = (new("Policy"), new("Games") { Active = false }, new("Mail"));
        menu.Channer(channel);
        Assert.Equal((policy, games, mail), (menu.YSCLBTN.Active, menu.More.Active, menu.emaill.Active));
    }
}
