using Kerbline.Plugins.Outside;
using Velmorin.Hosting;

namespace PM;

/// <summary>Hears the library behind <see cref="PMTagsBinding"/>, which calls these methods by name. Each text is a placement.</summary>
public sealed class PMTagsManager : Behaviour
{
    public event AdActionString? PMTagsLoadSuccesEvent;

    public event AdActionString? PMTagsLoadFailEvent;

    /// <summary>Seen, and closed.</summary>
    public event AdActionString? PMTagsDisplayDidSucceddEvent;

    [Callable]
    public void TagLoadDidSucceed(string placement)
    {
        PMLogger.Log($"PMTagsManager : TagLoadDidSucceed : {placement}");
        EachHandler.Call(PMTagsLoadSuccesEvent, handler => handler(placement));
    }

    [Callable]
    public void LoadTagDidFail(string placement)
    {
        PMLogger.Log($"PMTagsManager : LoadTagDidFail : {placement}");
        EachHandler.Call(PMTagsLoadFailEvent, handler => handler(placement));
    }

    [Callable]
    public void TagDisplayDidSuccedd(string placement)
    {
        PMLogger.Log($"PMTagsManager : TagDisplayDidSuccedd : {placement}");
        EachHandler.Call(PMTagsDisplayDidSucceddEvent, handler => handler(placement));
    }
}
