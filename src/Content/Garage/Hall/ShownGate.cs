using NewGarage;

namespace Kerbline.Content.Garage.Hall;

/// <summary>Goes with the garage that is shown: to its open gate. Only one is seen at a time.</summary>
internal sealed class ShownGate : Behaviour
{
    private const float highest = 2.5f; // metres, of vehicles over which the signs are seen

    private GarageManager? garage;

    /// <summary>Away while a high vehicle stands before them: signs are drawn over everything, and would shine through it.</summary>
    public SceneObject? signs;

    protected override void Frame()
    {
        garage ??= GarageManager.Instance;
        if (garage?.CurrentList is not { } shown || Array.IndexOf(garage.allGarageLists, shown) is var place && place < 0)
            return;

        float gate = GarageBay.All[place].Centre.X + HallMeasures.GatePitch / 2;
        if (Transform.Position.X != gate)
            Transform.Position = new Vector3(gate, 0, 0);

        signs?.Active = shown.CurrentGarageVehicle.modelReference.Alive()?.Get<GarageFigure>() is not { Size.Max.Y: > highest };
    }
}
