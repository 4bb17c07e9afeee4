namespace Garage;

/// <summary>A place for a car that is only looked at. It comes when the player first walks through the garage.</summary>
public class GarageCarSpawnPoint : Behaviour
{
    /// <summary>Null: the place stays empty.</summary>
    public SceneObject? carToSpawn;

    /// <summary>Nothing has come yet.</summary>
    public bool isHiden { get; private set; } = true;

    /// <summary>Every car that comes.</summary>
    public static event Action<SceneObject>? SpawnedCar { add => spawned.Value += value; remove => spawned.Value -= value; }

    public void SpawnMyCar()
    {
        if (!isHiden)
            return;

        isHiden = false;
        if (carToSpawn is { } template)
            EachHandler.Call(spawned.Value, World.Copy(template, Transform));
    }

    private static readonly PerRun<Action<SceneObject>?> spawned = new();
}
