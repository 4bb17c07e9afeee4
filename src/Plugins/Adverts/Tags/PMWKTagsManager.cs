using Kerbline.Plugins.Outside;
using Velmorin.Hosting;

namespace PM;

/// <summary>Hears the library behind <see cref="PMWKTagsBinding"/>, which calls these methods by name. Each text is a type.</summary>
public sealed class PMWKTagsManager : Behaviour
{
    public event AdActionString? PMWKTagsLoadSuccesEvent;

    public event AdActionString? PMWKTagsLoadFailEvent;

    /// <summary>Seen, and closed.</summary>
    public event AdActionString? PMWKTagsDisplayDidSucceedEvent;

    [Callable]
    public void TagLoadDidSucceed(string type)
    {
        PMLogger.Log($"PMWKTagsManager : TagLoadDidSucceed : {type}");
        EachHandler.Call(PMWKTagsLoadSuccesEvent, handler => handler(type));
    }

    [Callable]
    public void LoadTagDidFail(string type)
    {
        PMLogger.Log($"PMWKTagsManager : LoadTagDidFail : {type}");
        EachHandler.Call(PMWKTagsLoadFailEvent, handler => handler(type));
    }

    [Callable]
    public void TagDisplayDidSucceed(string type)
    {
        PMLogger.Log($"PMWKTagsManager : TagDisplayDidSucceed : {type}");
        EachHandler.Call(PMWKTagsDisplayDidSucceedEvent, handler => handler(type));
    }
}
