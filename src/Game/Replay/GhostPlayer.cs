namespace TarvoGhost;

/// <summary>A car that drives as it was recorded.</summary>
public class GhostPlayer : Behaviour
{
    public event Action? PlaybackEnded;
}
