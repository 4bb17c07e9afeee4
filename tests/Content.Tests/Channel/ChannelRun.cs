using Kerbline.Engine.Hosting;
using Kerbline.Engine.Input;

namespace Kerbline.Content.Tests.Channel;

/// <summary>The edition for app stores from its first picture on, operated by keys.</summary>
internal sealed class ChannelRun : IDisposable
{
    /// <param name="isTrial">Its channel has adverts.</param>
    /// <param name="userFolder">Of an earlier run; null: a new player.</param>
    /// <param name="mission">Stands in place of the menu.</param>
    /// <param name="begin">What else there is before the first picture.</param>
    public ChannelRun(bool isTrial = true, string? userFolder = null, string? mission = null, Action? begin = null) => Game = new HeadlessHost(new HostOptions
    {
        UserFolder = userFolder,
        Start = () =>
        {
            GameStart.Begin(new StartChoice { Edition = "channel", IsTrial = isTrial, Mission = mission });
            begin?.Invoke();
        }
    });

    public HeadlessHost Game { get; }

    public void Dispose() => Game.Dispose();

    public void Tap(params ReadOnlySpan<Keys> keys)
    {
        foreach (var key in keys)
        {
            Game.Input.Tap(key);
            Game.Step(3);
        }
    }
}
