using Kerbline.Engine.Drawing;

namespace VirovovIror.Levels;

/// <summary>Gives the active scene another sky.</summary>
public class SetSkybox : Behaviour
{
    public Surroundings? skybox;

    protected override void Started() => Scenes.Active.Surroundings = skybox;
}
