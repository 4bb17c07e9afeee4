using Kerbline.Engine.Developer;
using Kerbline.Plugins.Channel;

namespace Kerbline.Plugins.Outside;

/// <summary>What the phone of the edition for app stores does by itself, at a press.</summary>
public sealed class ChannelPanel() : DeveloperPanel("Channel")
{
    protected override void Draw(PanelTools tools)
    {
        var phone = ChannelPhone.Current;
        tools.Text("Asked for adverts: " + string.Join(", ", phone.HeardPlaces.Select(place => $"{place.Key} x{place.Value}")));
        if (tools.Button("Advert"))
            phone.ShowNative();

        if (tools.Button("Take it away"))
            phone.Answer(nameof(ClientIdeMessage.hideNavite));

        if (tools.Button("Small advert"))
            phone.ShowIcon("right_top_0_10");

        bool counts = phone.IsNearMissAClick;
        if (tools.Toggle("A near miss of the cross is a click", ref counts))
            phone.IsNearMissAClick = counts;

        if (tools.Button("Hide it"))
            phone.Answer(nameof(ClientIdeMessage.IconSetActive), "false");

        if (tools.Button("Show it again"))
            phone.Answer(nameof(ClientIdeMessage.IconSetActive), "true");

        if (tools.Button(JOperate.LBR))
            phone.StartEvent(JOperate.LBR);

        if (tools.Button(JOperate.RP))
            phone.StartEvent(JOperate.RP);

        if (tools.Button("Video on the older bridge"))
            AdvertisingSystem.Control(AD.Video, ChannelVideo.Pack, test: true);
    }
}
