namespace Garage;

/// <summary>Fills the places below it when the garage opens: first those near the vehicle that is shown, a few frames for each.</summary>
public class GarageCarSpawnManager : Behaviour
{
    private const int framesForEach = 3;

    protected override void Started() =>
        Listen(() => Core.UI.WindowShown += HandleWindow, () => Core.UI?.WindowShown -= HandleWindow);

    private void HandleWindow(IWindow window)
    {
        if (window.Key == WindowKeys.Garage)
            RunTask(ShowCars());
    }

    private IEnumerator<Wait> ShowCars()
    {
        var middle = NewGarage.GarageManager.Instance?.CurrentList?.CurrentGarageVehicle.Transform.Position ?? Transform.Position;
        var empty = Object.GetAllInChildren<GarageCarSpawnPoint>().Where(place => place.isHiden)
            .OrderBy(place => Vector3.DistanceSquared(place.Transform.Position, middle)).ToList();
        foreach (var place in empty)
        {
            place.SpawnMyCar();
            yield return Wait.Frames(framesForEach);
        }
    }
}
