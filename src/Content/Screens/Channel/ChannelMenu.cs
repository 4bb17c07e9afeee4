using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Content.Screens.Menu;
using Kerbline.Content.Screens.Outside;
using Kerbline.Engine.Input;
using Kerbline.Engine.Interface;
using Kerbline.Plugins.Channel;
using Velmorin.UI;
using Velmorin.Utility;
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
        var mail = AddButton(row, Caption.Plain(""), Icons.Mail);
        var policy = AddButton(row, "channelPrivacy", Icons.Information).Do(channel.yscl);
        var more = AddButton(row, "channelMore", Icons.Nearer).Do(channel.more);
        var help = page.Object.Add<InFoScript>(info => (info.YINSIcl, info.MOREGAME, info.EMAil, info.email) = (policy.Object, more.Object, mail.Object, mail.caption!));
        mail.caption!.CaseFormat = TextCaseFormat.Raw;
        mail.Do(help.WriteMail);
    }

    /// <summary>The button for a clip shows one of the channel, which pays more.</summary>
    public static void PaidByChannel(this PlateButton clip, Label sum)
    {
        sum.SetTextDirectly($"+{ChannelVideo.Coins:n0}");
        clip.icon!.Object.Active = false; // so much needs its room
        clip.Do(clip.Object.Add<ADIcon>(video => video.horizontal = "").ADV);
    }

    private static PlateButton AddButton(Area row, Caption caption, Outline icon)
    {
        var button = row.QuietButton(caption, icon).Wish(height: 56);
        button.caption!.Style = TextStyles.Strong(26, 0.012f);
        button.Area.Frame("Pill", ground, Color.White.WithAlpha(0.14f), 2).Object.Add<LayoutSize>(size => size.Ignored = true);
        button.Transform.FindChild("Pill")!.ChildIndex = 0;
        return button;
    }
}
