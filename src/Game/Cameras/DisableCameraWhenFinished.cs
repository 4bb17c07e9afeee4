using Kerbline.Engine.Drawing;
using VirovovIror.Gameplay;

namespace VirovovIror.Cameras;

/// <summary>Its camera works from the loading of a level to its end.</summary>
public class DisableCameraWhenFinished : Behaviour
{
    private GameManager? level;

    protected override void Started()
    {
        level = GameManager.Instance;
        level?.LevelLoaded += Begin;
        level?.GameFinished += End;
    }

    protected override void Destroyed()
    {
        level?.LevelLoaded -= Begin;
        level?.GameFinished -= End;
    }

    private void Begin() => Object.Get<Camera>()?.Enabled = true;

    private void End() => Object.Get<Camera>()?.Enabled = false;
}
