using Velmorin.Hosting;

namespace PM;

/// <summary>Takes the phone's wish that the game should pause.</summary>
public sealed class AndroidPauseCollector : Behaviour
{
    public event AdAction? PMMakePauseEvent;

    [Callable]
    public void CollectPause() => EachHandler.Call(PMMakePauseEvent, handler => handler());
}
