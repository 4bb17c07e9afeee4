using Kerbline.Engine.Hosting;

namespace Kerbline.Spare.Tests.Plugins;

public sealed class PushMessages
{
    [Theory]
    [InlineData("""{"alert":"Come back","t":"obrin","u":{"coins":"5"}}""", "Come back|\"coins\":\"5\"|OBRIN_START")]
    [InlineData("""{"alert":"Roadworks","u":{}}""", "Roadworks||PW_START")]
    [InlineData("""{"alert":"Cut","u":{"coins""", "Cut||PW_START")]
    [InlineData("""{"u":{"coins":"5"}}""", "")]
    public void AreToldOnWithWhatBelongsToThem(string payload, string expected)
    {
        using var game = new HeadlessHost();
        string whole = "", parts = "";
        var provider = new SceneObject("Provider").Add<IOSPushProvider>();
        provider.Initialize(null, null);
        provider.ReceivePushEvent += (text, when) => whole = $"{text}{when}";
        provider.ReceivePushWithParamsEvent += (text, data, type) => parts = $"{text}|{data}|{type}";
        World.Find<PushNotificationsIOS>()!.onStartPushNotificationsReceived(payload);
        Assert.Equal((payload + "START", expected), (whole, parts));
    }

    [Theory]
    [InlineData("", 0)]
    [InlineData("""{"day":7,"words":"a"}""", 2)]
    [InlineData("{damaged", 0)]
    [InlineData("[1]", null)]
    public void RemindersBringTheirValues(string info, int? values)
    {
        using var game = new HeadlessHost();
        int? heard = -1;
        PushNotificationsIOS.ReceivedLocalNotifEvent += (_, found) => heard = found?.Count;
        new SceneObject("Phone").Add<PushNotificationsIOS>().onLocalNotificationsReceived(info);
        Assert.Equal(values, heard);
    }
}
