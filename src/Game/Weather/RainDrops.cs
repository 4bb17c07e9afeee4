using Kerbline.Engine.Drawing;
using Performance;
using VirovovIror.Cameras;
using VirovovIror.Vehicles;

namespace VirovovIror.Weather;

/// <summary>
/// Drops that run over the picture when the player looks from outside, and drops on the windscreen, which stay until a wiper takes them.
/// All are made at the start and used again and again.
/// </summary>
public sealed class RainDrops
{
    /// <summary>Seconds between two new drops of a kind at full strength; there is at most one in a frame.</summary>
    private const float interval = 0.01f;

    /// <summary>Where the plane of the screen drops lies before the camera, and how large one of its units is there; metres.</summary>
    private const float screenDistance = 0.4f, screenUnit = 0.08f;

    public SceneObject? screenDropTemplate;
    public int rainOnScreenPooolSize = 20;

    /// <summary>Seconds.</summary>
    public float screenDropLifeTime = 1;

    /// <summary>Speed of the drops for each m/s of the vehicle.</summary>
    public float screenDropSlip = 0.1f;
    public float screenDropMinScale = 0.3f;
    public float screenDropMaxScale = 1;

    /// <summary>The middle of the picture stays free.</summary>
    public float minSqrDistanceFromCenter = 2;

    public SceneObject? glassDropTemplate;
    public int rainOnGlassPoolSize = 20;
    public float glassDropLifeTime = 1;
    public float glassDropSlip = 0.01f;

    /// <summary>Metres.</summary>
    public float glassDropMinScale = 0.03f;
    public float glassDropMaxScale = 0.1f;

    private readonly List<ScreenDrop> screenPool = [], glassPool = [], active = [];
    private readonly List<WiperBlade> wipers = [];
    private readonly Chance chance = new(3);
    private SceneObject? screen, glass;
    private Windscreen? windscreen;
    private float nextOnScreen, nextOnGlass;

    /// <summary>Below an object that goes with the scenery. Slow computers have half of them.</summary>
    public void Make(Transform parent)
    {
        int share = DevicePerformance.Instance.ClassSlowerEqual(DevicePerformanceClass.Slow) ? 2 : 1;
        (screen, glass) = (new SceneObject("ScreenDrops", parent), new SceneObject("GlassDropParent", parent));
        screen.Transform.LocalScale = new Vector3(screenUnit);
        Fill(screenPool, screenDropTemplate, rainOnScreenPooolSize / share, screen.Transform);
        Fill(glassPool, glassDropTemplate, rainOnGlassPoolSize / share, glass.Transform);
    }

    /// <summary>Another vehicle: its windscreen and its wipers.</summary>
    public void Take(Vehicle vehicle)
    {
        windscreen = vehicle.Object.GetInChildren<Windscreen>();
        wipers.Clear();
        wipers.AddRange(vehicle.Object.GetAllInChildren<WiperBlade>());
    }

    /// <summary>No drop is left.</summary>
    public void Clear()
    {
        while (active.Count > 0)
            active[^1].DisableDrop();
    }

    /// <summary>The rain has ended: what the player does not look through is gone at once, the rest fades.</summary>
    public void Dry() => Clear(isGlass: !IsInside);

    /// <summary>Once a frame.</summary>
    /// <param name="power">Of the storm; 0 brings no new drops.</param>
    /// <param name="speed">Of the vehicle, m/s.</param>
    public void Fall(float power, float speed)
    {
        if (power > 0)
        {
            nextOnScreen += Clock.Delta * power;
            nextOnGlass += Clock.Delta * power;
            SpawnOnScreen();
            SpawnOnGlass();
        }

        if (active.Count == 0)
            return;

        if (IsInside)
            Clear(isGlass: false);

        Wipe();
        for (int i = active.Count - 1; i >= 0; i--)
            active[i].UpdateDrop(speed);
    }

    /// <summary>After cameras and vehicle have moved.</summary>
    public void Follow()
    {
        if (active.Count == 0)
            return;

        if (windscreen.Alive()?.Transform is { } pane)
            glass!.Transform.Place(pane.Position, pane.Rotation);

        if (CameraSettingsManager.Instance.GetCurrentCamera()?.Transform is { } eye)
            screen!.Transform.Place(eye.Position + eye.Forward * screenDistance, eye.Rotation);
    }

    /// <summary>Back among the idle ones.</summary>
    internal void Return(ScreenDrop drop)
    {
        var pool = drop is GlassDrop ? glassPool : screenPool;
        if (active.Remove(drop) || !pool.Contains(drop))
            pool.Add(drop);
    }

    private static bool IsInside => CameraSettingsManager.Instance.currentType == CameraType.Cabin;

    private void Fill(List<ScreenDrop> pool, SceneObject? template, int count, Transform parent)
    {
        for (int i = 0; template != null && i < count; i++)
        {
            var drop = World.Copy(template, parent).Get<ScreenDrop>()!;
            drop.Initialize(this, chance);
            drop.Renderer.Enabled = false;
            pool.Add(drop);
        }
    }

    private void SpawnOnScreen()
    {
        if (nextOnScreen < interval || screenPool.Count == 0 || IsInside)
            return;

        nextOnScreen = 0;
        var place = new Vector3(chance.Range(-6.5f, 6.5f), chance.Range(-3f, 3f), 0);
        if (place.LengthSquared() >= minSqrDistanceFromCenter)
            Use(screenPool).Spawn(place, -Vector3.UnitZ);
    }

    private void SpawnOnGlass()
    {
        if (nextOnGlass < interval || glassPool.Count == 0 || windscreen.Alive() is not { corners.Length: > 0 } pane)
            return;

        nextOnGlass = 0;
        var (place, outwards) = pane.Pick(chance);
        Use(glassPool).Spawn(place, outwards);
    }

    private ScreenDrop Use(List<ScreenDrop> pool)
    {
        var drop = pool[^1];
        pool.RemoveAt(pool.Count - 1);
        active.Add(drop);
        return drop;
    }

    private void Clear(bool isGlass)
    {
        for (int i = active.Count - 1; i >= 0; i--)
        {
            if (active[i] is GlassDrop == isGlass)
                active[i].DisableDrop();
        }
    }

    private void Wipe()
    {
        if (windscreen.Alive() is not { } pane)
            return;

        foreach (var wiper in wipers)
        {
            if (wiper.Alive() == null || !wiper.Move(pane.Transform))
                continue;

            for (int i = active.Count - 1; i >= 0; i--)
            {
                if (active[i] is GlassDrop drop && wiper.Takes(drop.Transform.LocalPosition, drop.Outwards))
                    drop.DisableDrop();
            }
        }
    }
}
