namespace VirovovIror.Vehicles;

/// <summary>Two lamps in turn, as on the roof of a break-down lorry.</summary>
public class DeluxeLightAnim : Behaviour
{
    private const int framesEach = 32;

    public SceneObject? lightOff;
    public SceneObject? lightOn;
    public bool state;

    protected override void Switched(bool on)
    {
        StopAllTasks();
        if (on)
            RunTask(Change());
    }

    private IEnumerator<Wait> Change()
    {
        while (true)
        {
            if (lightOff.Alive() is { } off)
                off.Active = state;

            if (lightOn.Alive() is { } lit)
                lit.Active = !state;

            state = !state;
            yield return Wait.Frames(framesEach);
        }
    }
}
