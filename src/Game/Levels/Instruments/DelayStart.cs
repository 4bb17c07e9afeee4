using Velmorin.UI;
using VirovovIror.Gameplay;
using VirovovIror.Vehicles;

namespace VirovovIror;

/// <summary>3, 2, 1, GO! with lamps: holds the vehicle until then, at every load and restart. Counts in game time.</summary>
public class DelayStart : Behaviour
{
    /// <summary>Lamps and frames that belong to the end of the countdown.</summary>
    private const int lampsAtTheEnd = 3;

    public Label? number;

    /// <summary>Seconds.</summary>
    public int timeToStart = 3;
    public SceneObject[] GreenLights = [];

    /// <summary>One goes off at each number, the last at 3 first.</summary>
    public SceneObject[] RedLights = [];
    public SceneObject[] LightFrames = [];
    public Color greenCol = new(0, 1, 0);
    public Color redCol = new(1, 0, 0);

    private Vehicle? car;
    private FrameTask? countdown;

    protected override void Created()
    {
        number?.text = "";
        if (GameManager.Instance is not { } level)
            return;

        level.VehicleLoaded += HandleVehicleLoaded;
        level.LevelLoaded += HandleLevelLoaded;
    }

    protected override void Destroyed()
    {
        if (GameManager.Instance is not { } level)
            return;

        level.VehicleLoaded -= HandleVehicleLoaded;
        level.LevelLoaded -= HandleLevelLoaded;
    }

    private void HandleVehicleLoaded()
    {
        countdown?.Stop();
        car = GameManager.Instance?.Vehicle;
        car?.CanDrive = false;
        number?.text = ""; // of a start that was broken off
        Switch(RedLights, true);
        Switch(GreenLights, false);
        Switch(LightFrames, true);
    }

    private void HandleLevelLoaded()
    {
        countdown?.Stop();
        countdown = RunTask(WaitForStart());
    }

    private IEnumerator<Wait> WaitForStart()
    {
        number?.Color = redCol;
        yield return Wait.Seconds(1);
        for (int left = timeToStart; left > 0; left--)
        {
            number?.text = left.ToString();
            RedLights.ElementAtOrDefault(left - 1)?.Active = false;
            yield return Wait.Seconds(1);
        }

        number?.Color = greenCol;
        number?.text = "GO!";
        Switch(GreenLights.Take(lampsAtTheEnd), true);
        car.Alive()?.CanDrive = true;
        yield return Wait.Seconds(1);
        Switch(LightFrames.Take(lampsAtTheEnd), false);
        number?.text = "";
    }

    private static void Switch(IEnumerable<SceneObject> lamps, bool on)
    {
        foreach (var lamp in lamps)
            lamp.Active = on;
    }
}
