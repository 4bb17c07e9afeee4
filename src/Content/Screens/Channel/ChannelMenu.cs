using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Content.Screens.Menu;
using Kerbline.Content.Screens.Outside;
using Kerbline.Engine.Input;
using Kerbline.Engine.Interface;
using Kerbline.Plugins.Channel;
using Velmorin.UI;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Channel;

/// <summary>What the channel has in the main menu, above the name of the car: its policy, its other games, where to get help, and a video for coins.</summary>
internal static class ChannelMenu
{
    private static readonly Color ground = Color.Hex(0x0A101C, 0.86f);

    /// <summary>In this edition; in the usual one nothing is added.</summary>
    public static void ChannelGroup(this Area page)
    {
        if (!ChannelEdition.IsOn)
            return;

        var row = page.Held(1, 0).Row(12, TextAlign.Right).At(Style.Right - 1000, 768, 1000, 56);
        var channel = page.Object.Add<ADEvent>(made => made.showGrop = row.Object);
        var mail = row.Add<PlateWidget>("Mail").Wish(height: 56);
        (mail.Style, mail.TakesPointer) = (new PlateStyle(ground) { Radius = 14 }, false);
        mail.Object.Add<StackLayout>(stack => (stack.IsRow, stack.Padding, stack.VerticalAlign) = (true, new Margins(24, 0, 24, 0), VerticalAlign.Middle));
        var address = mail.Area.Text(Caption.Plain(""), Style.Soft, Color.Hex(0xC3D0E6));
        var policy = AddButton(row, "channelPrivacy", Icons.Information).Do(channel.yscl);
        var more = AddButton(row, "channelMore", Icons.Nearer).Do(channel.more);
        page.Object.Add<InFoScript>(info => (info.YINSIcl, info.MOREGAME, info.EMAil, info.email) = (policy.Object, more.Object, mail.Object, address));
    }

    /// <summary>The menu's button for a clip shows one of the channel, which pays more.</summary>
    public static void PaidByChannel(this PlateButton clip, Label sum)
    {
        sum.SetTextDirectly($"+{ChannelVideo.Coins:n0}");
        clip.Do(clip.Object.Add<ADIcon>().ADV);
    }

    private static PlateButton AddButton(Area row, string caption, Outline icon)
    {
        var button = row.QuietButton(caption, icon).Wish(height: 56);
        button.caption!.Style = TextStyles.Strong(26, 0.012f);
        button.Area.Frame("Pill", ground, Color.White.WithAlpha(0.14f), 2).Object.Add<LayoutSize>(size => size.Ignored = true);
        button.Transform.FindChild("Pill")!.ChildIndex = 0;
        return button;
    }
}
