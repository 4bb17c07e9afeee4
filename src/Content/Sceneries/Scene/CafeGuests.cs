using Kerbline.Content.People;
using Kerbline.Content.Sceneries.Furniture;
using Kerbline.Engine.Drawing;
using Kerbline.Engine.Physics;

namespace Kerbline.Content.Sceneries.Scene;

/// <summary>People at the tables before the cafés, alone or two together, as long as it is warm and dry.</summary>
internal static class CafeGuests
{
    /// <summary>Of a chair, from the middle of its table.</summary>
    private const float Aside = 0.76f;

    private const float TakenTables = 0.5f, TwoAtTable = 0.6f;

    private static readonly int[] kinds =
        [PeopleCast.NumberOf("Man in a jacket"), PeopleCast.NumberOf("Man in a jumper"), PeopleCast.NumberOf("Woman in a short jacket")];

    public static void Add(SceneryParts parts, Surroundings sky)
    {
        if (sky.Rain > 0 || parts.City.Season.IsWinter)
            return;

        var root = new SceneObject("Guests").Transform;
        foreach (var table in parts.Things.Where(thing => thing.Kind == ThingKind.CafeTable))
        {
            var chance = new Chance((int)(table.At.X * 31) ^ (int)(table.At.Z * 17));
            if (!chance.Happens(TakenTables))
                continue;

            int first = chance.Happens(0.5f) ? 1 : -1;
            AddGuest(table, first, chance, root);
            if (chance.Happens(TwoAtTable))
                AddGuest(table, -first, chance, root);
        }
    }

    private static void AddGuest(Thing table, int side, Chance chance, Transform root)
    {
        var turn = Quaternion.CreateFromAxisAngle(Vector3.UnitY, table.Yaw * MathF.PI / 180);
        var guest = new SceneObject("Guest", root);
        guest.Transform.LocalPosition = table.At + Vector3.Transform(new Vector3(side * Aside, 0, 0), turn);
        guest.Transform.LocalAngles = new Vector3(0, table.Yaw - side * 90, 0);
        PersonTemplates.AddFigure(guest, chance.Pick<int>(kinds), figure => (figure.Sits, figure.Seed) = (true, chance.Range(1, 1 << 30)));
        var solid = new SceneObject("Solid guest", guest.Transform) { Fixed = true };
        solid.Add<BoxShape>(box => (box.Centre, box.Size) = (new Vector3(0, 0.6f, 0), new Vector3(0.45f, 1.2f, 0.5f)));
    }
}
