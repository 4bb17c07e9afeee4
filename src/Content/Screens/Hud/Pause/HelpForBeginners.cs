using Kerbline.Engine.Hosting;
using VirovovIror.Gameplay;

namespace Kerbline.Content.Screens.Hud;

/// <summary>Whoever still stands where his first lesson began does not know the keys: the help opens, once in his life.</summary>
public sealed class HelpForBeginners : Behaviour
{
    private const float patience = 25; // seconds
    private const float awayFrom = 1; // metres

    private Vector3? start;
    private bool hasLeft;
    private float waited;

    protected override void Frame()
    {
        if (GameManager.Instance is not { GameState: GameState.Playing, LevelIndex: 0 } level || level.Vehicle.Alive() is not { } vehicle
            || GameplaySettings.MissionPack.Value?.PackName != FirstWords.Lessons)
        {
            (start, hasLeft, waited) = (null, false, 0);
            return;
        }

        start ??= vehicle.Transform.Position;
        hasLeft |= Vector3.Distance(start.Value, vehicle.Transform.Position) > awayFrom;
        if (Core.UI.GetCurrentFocusedWindow() == null)
            waited += Clock.Delta; // he is not reading

        if (hasLeft || waited < patience)
            return;

        level.OpenHelpFirstTime();
        Enabled = false;
    }
}
