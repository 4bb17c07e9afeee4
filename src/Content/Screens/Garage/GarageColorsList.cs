using Kerbline.Content.Goods;
using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Content.Vehicles;
using Kerbline.Engine.Interface;
using NewGarage;

namespace Kerbline.Content.Screens.Garage;

/// <summary>The colours for the vehicle on the platform, below each other.</summary>
public sealed class GarageColorsList : Behaviour
{
    private const float pitch = GarageColor.Size + 12;

    private GarageVehicle? shown;

    public PlateWidget ground = null!;
    public List<GarageColor> colors = [];

    /// <summary>The player has chosen this one: its number is saved.</summary>
    public event Action<int>? GarageVehicleColorChanged;

    internal static GarageColorsList Make(Area part)
    {
        var list = part.Object.Add<GarageColorsList>();
        var ground = list.ground = part.Add<PlateWidget>("Ground");
        (ground.Style, ground.TakesPointer) = (new PlateStyle(Color.Hex(0x0A101C, 0.8f)) { Radius = 22 }, false);
        part.Text("garagePaint", Style.SmallCapitals, Palette.SoftText).Capitals().Centred(Style.Right - GarageColor.Size / 2, 166,
            GarageColor.Size + 34);
        for (int i = 0; i < Paints.All.Count; i++)
            list.colors.Add(GarageColor.Make(part).Do(list.Choose, i));

        list.Place();
        return list;
    }

    /// <param name="place">In the list.</param>
    [Callable]
    public void Choose(int place)
    {
        if (shown == null)
            return;

        int number = shown.CurrentColorID = Paints.All[place].Number;
        GarageVehicleColorChanged?.Invoke(number);
        Show(shown);
    }

    public void Show(GarageVehicle vehicle)
    {
        shown = vehicle;
        var own = VehicleCatalogue.Find(vehicle.vehicleType)!.Paint;
        for (int i = 0; i < colors.Count; i++)
        {
            var paint = Paints.All[i];
            bool isChosen = paint.Number == vehicle.CurrentColorID;
            (colors[i].IsChosen, colors[i].ColorValue) = (isChosen, paint.Color ?? own);
            colors[i].Object.Active = isChosen || paint.Color is not { } color || !Paints.LookAlike(color, own);
        }

        Place();
    }

    private void Place()
    {
        int count = 0;
        foreach (var color in colors.Where(color => color.Object.Active))
            color.At(Style.Right - GarageColor.Size, 194 + count++ * pitch, GarageColor.Size, GarageColor.Size);

        ground.At(Style.Right - GarageColor.Size - 20, 140, GarageColor.Size + 40, count * pitch + 62);
    }
}
