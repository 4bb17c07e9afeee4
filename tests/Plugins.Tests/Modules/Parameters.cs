using PluginAgents;
using PM;

namespace Kerbline.Plugins.Tests.Modules;

public sealed class Parameters : IDisposable
{
    private const string config = "{ 'modulesFacade': { 'modulesConfig': { 'pluginsModuleType': 'PM.CoreModule.Plugins' } } }";
    private readonly FrameworkRun run = new(config, null, typeof(PM.CoreModule.Plugins));

    public void Dispose() => run.Dispose();

    [Fact]
    public void EmptyOnesCountAsMissing()
    {
        PluginManager.RefreshConfig(new Dictionary<string, string> { ["a"] = "remote", ["b"] = "" });
        Assert.Equal(["remote", "default", "default"], new[] { "a", "b", "c" }.Select(key => Core.Plugins.Config.GetParameter(key, "default")));
    }

    [Fact]
    public void UnreadableValuesGiveTheDefault()
    {
        Assert.False(Read("True ", () => PluginManagerUtil.GetRemoteParamBool(RemoteParamName.ENABLE_FPS, true)));
        Assert.True(Read("TRUE", () => PluginManagerUtil.GetRemoteParamBool(RemoteParamName.ENABLE_FPS)));
        Assert.Equal(4, Read("1.5", () => PluginManagerUtil.GetRemoteParameterInt(RemoteParamName.ENABLE_FPS, 4)));
        Assert.Equal(1.5f, Read("1.5", () => PluginManagerUtil.GetRemoteParameterFloat(RemoteParamName.ENABLE_FPS, 4)));
        Assert.Equal([3, 5, 7], Read("3; 5;;x;7", () => PluginManagerUtil.GetRemoteParamIntArray(RemoteParamName.ENABLE_FPS))!);
        Assert.Equal([], Read(";", () => PluginManagerUtil.GetRemoteParamIntArray(RemoteParamName.ENABLE_FPS))!);
        Assert.Null(Read("", () => PluginManagerUtil.GetRemoteParamIntArray(RemoteParamName.ENABLE_FPS)));
        Assert.Equal([1, 2], Read("", () => PluginManagerUtil.GetRemoteParamIntArray(RemoteParamName.ENABLE_FPS, "1;2"))!);
    }

    private static T Read<T>(string value, Func<T> read)
    {
        PluginManager.RefreshConfig(new Dictionary<string, string> { [nameof(RemoteParamName.ENABLE_FPS)] = value });
        return read();
    }
}
