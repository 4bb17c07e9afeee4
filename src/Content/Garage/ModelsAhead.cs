using Kerbline.Content.Goods;
using Kerbline.Content.Vehicles;

namespace Kerbline.Content.Garage;

/// <summary>
/// Builds the vehicles that were not needed yet beside the game, so that nobody waits for them when he leafs through the garage.
/// </summary>
internal sealed class ModelsAhead : Behaviour
{
    protected override void Started() => RunTask(MakeAll());

    private static IEnumerator<Wait> MakeAll()
    {
        foreach (string id in VehicleList.All.Select(offer => offer.Id))
        {
            if (VehicleCatalogue.Kept.Contains(id))
                continue;

            var making = Background.Run(_ => VehicleCatalogue.Make(id));
            yield return Wait.Until(() => making.IsDone);
            if (making.Result is { } made)
                VehicleCatalogue.Keep(made);
        }
    }
}
