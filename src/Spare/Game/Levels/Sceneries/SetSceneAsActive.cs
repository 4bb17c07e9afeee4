namespace VirovovIror.Levels;

/// <summary>New objects go into the scene of this one.</summary>
public class SetSceneAsActive : Behaviour
{
    protected override void Started() => Scenes.Active = Object.Scene;
}
