using Kerbline.Content.Sceneries.Furniture.Models;
using Kerbline.Content.Sceneries.Streets;
using Kerbline.Engine.Drawing;
using Kerbline.Engine.Physics;
using VirovovIror.Controls;

namespace Kerbline.Content.Sceneries.Scene;

/// <summary>Puts a ferry round bays that lie over the water, and rails along its quay.</summary>
internal static class Ferry
{
    public static void Add(City city)
    {
        foreach (var lot in city.Lots.Where(lot => lot.Plan.Ferry > 0))
        {
            var place = lot.At(new Vector2(0, lot.Deck));
            var ship = new SceneObject("Ferry") { Fixed = true };
            ship.Transform.LocalPosition = new Vector3(place.X, lot.Height, place.Y);
            ship.Transform.LocalAngles = new Vector3(0, Bearings.Of(lot.Inwards), 0);
            var model = new FerryModel(city.Plan.IsHarbour ? "SEA SWAN" : "LAKE SWAN", lot.Right, lot.Depth - lot.Deck, lot.Deck - lot.Quay);
            ship.Add<Model>(shown => (shown.Mesh, shown.Material) = (model.Make(), new Material(Shading.Solid)));
            ship.Add<ReadableWriting>();
            foreach (var (centre, size) in model.Solids)
                ship.Add<BoxShape>(box => (box.Centre, box.Size) = (centre, size));
        }
    }
}
