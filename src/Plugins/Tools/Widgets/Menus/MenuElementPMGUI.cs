namespace PM;

/// <summary>A part of a menu that comes and goes with its window, in its own way.</summary>
public class MenuElementPMGUI : Behaviour
{
    /// <summary>Beside it when none is given.</summary>
    public GameObjectAnimationPMGUI? gameObjectAnimation;

    /// <summary>Null when it has none that could move, or sleeps.</summary>
    public GameObjectAnimationPMGUI? Playable => gameObjectAnimation is { IsDefined: true } movement && Object.Active ? movement : null;

    protected override void Created() => gameObjectAnimation ??= Object.Get<GameObjectAnimationPMGUI>();
}
