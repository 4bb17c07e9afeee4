using VirovovIror.Gameplay;

namespace VirovovIror;

/// <summary>Goes with the run for which it was put there, for instance something that was dropped on the road.</summary>
public class DestroyAfterGame : Behaviour
{
    public void HandleGameRestart() => World.Destroy(Object);

    protected override void Created() => GameManager.Instance?.GameRestart += HandleGameRestart;

    protected override void Destroyed() => GameManager.Instance?.GameRestart -= HandleGameRestart;
}
