using Kerbline.Content.Screens.Hud;
using VirovovIror;
using VirovovIror.Levels;

namespace Kerbline.Content.Levels.Elements;

/// <summary>Gives the countdown beside it the lamps of the driving display, and takes them back when the level goes.</summary>
internal sealed class StartSequence : LevelElement
{
    private StartLamps? lamps;

    public static void Build(SceneObject root)
    {
        root.Add<StartSequence>(); // first: the countdown wants its lamps when it is made
        root.Add<DelayStart>();
    }

    protected override void Created()
    {
        base.Created();
        lamps = World.Find<StartLamps>(inactiveToo: true);
        if (lamps == null || Object.Get<DelayStart>() is not { } countdown)
            return;

        (countdown.number, countdown.RedLights, countdown.GreenLights, countdown.LightFrames) = (lamps.number, lamps.red, lamps.green, lamps.frames);
        countdown.redCol = countdown.greenCol = Color.White; // the plate below the number has the colour
    }

    protected override void Destroyed()
    {
        base.Destroyed();
        if (lamps.Alive() is not { } shown)
            return;

        shown.number.text = "";
        foreach (var frame in shown.frames)
            frame.Active = false;
    }
}
