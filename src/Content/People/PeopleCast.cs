using VirovovIror.Traffic;

namespace Kerbline.Content.People;

/// <summary>All kinds of people in the streets. A new one is an entry here.</summary>
internal static class PeopleCast
{
    private const int Navy = 0x3D4A63, Denim = 0x55708F, Charcoal = 0x45474C, Sand = 0xB9A27C, Olive = 0x6C7050, Brown = 0x6A5142,
        Cream = 0xE9DFC8, White = 0xEDEBE4, Red = 0xBF4B40, Rose = 0xD58C8A, Mustard = 0xD7A545, Teal = 0x4E8C8C, Sky = 0x8DB3CC,
        Green = 0x5E8C61, Plum = 0x79516E, Orange = 0xD67F45, Grey = 0x9A9DA0, Tights = 0x4B3F3F;

    private static readonly int[] greys = [0xC9C6C0, 0xA9A6A2, 0xE2DED6];

    public static IReadOnlyList<PersonLook> All { get; } =
    [
        new("Man in a jacket", 4, new(1.72f, 1.88f), 1.45f)
        {
            Trunk = wear => wear.Jacket, Tops = [Navy, Olive, Brown, Red, Teal, Grey], Legs = [Denim, Charcoal, Sand, Navy],
            Hair = [wear => wear.ShortHair, wear => wear.ShortHair, wear => wear.WoolHat]
        },
        new("Man in a jumper", 3, new(1.70f, 1.86f), 1.4f)
        {
            Trunk = wear => wear.Jumper, Tops = [Mustard, Sky, White, Green, Orange, Plum], Legs = [Denim, Charcoal, Olive],
            Hair = [wear => wear.ShortHair], Girth = 1.04f
        },
        new("Student", 3, new(1.66f, 1.84f), 1.5f)
        {
            Trunk = wear => wear.Jumper, Tops = [Teal, Cream, Red, Grey, Green], Legs = [Denim, Navy, Charcoal],
            Hair = [wear => wear.ShortHair, wear => wear.Ponytail, wear => wear.WoolHat], Girth = 0.95f,
            Pack = wear => wear.Backpack, PackColors = [Orange, Navy, Mustard, Plum, Green]
        },
        new("Woman in a short jacket", 4, new(1.60f, 1.76f), 1.4f)
        {
            Trunk = wear => wear.ShortJacket, Tops = [Rose, Denim, Cream, Mustard, Green, Red], Legs = [Charcoal, Denim, White, Navy],
            Hair = [wear => wear.LongHair, wear => wear.Bob, wear => wear.Ponytail], LegGirth = 0.88f
        },
        new("Woman in a dress", 3, new(1.60f, 1.74f), 1.3f)
        {
            Trunk = wear => wear.Blouse, Tops = [Red, Sky, Mustard, Plum, Teal, Rose], Legs = [Tights, Charcoal],
            Skirt = wear => wear.Skirt, Hair = [wear => wear.LongHair, wear => wear.Bun, wear => wear.Bob], LegGirth = 0.72f
        },
        new("Somebody in a coat", 3, new(1.64f, 1.84f), 1.35f)
        {
            Trunk = wear => wear.Coat, Tops = [Sand, Charcoal, Navy, Plum, Brown], Legs = [Charcoal, Navy], Skirt = wear => wear.Tails,
            Hair = [wear => wear.ShortHair, wear => wear.Bob, wear => wear.Hat], Held = wear => wear.Bag, PackColors = [Brown, Red, Charcoal]
        },
        new("Old man", 1.5f, new(1.64f, 1.74f), 0.95f)
        {
            Trunk = wear => wear.Jacket, Tops = [Brown, Olive, Grey], Legs = [Sand, Charcoal], Hair = [wear => wear.Fringe, wear => wear.Hat],
            HairColors = greys, Held = wear => wear.Stick, Girth = 1.05f, Stoop = 9
        },
        new("Old woman", 1.5f, new(1.54f, 1.64f), 0.9f)
        {
            Trunk = wear => wear.Blouse, Tops = [Plum, Teal, Rose, Grey], Legs = [Tights], Skirt = wear => wear.LongSkirt,
            Hair = [wear => wear.Bun], HairColors = greys, Held = wear => wear.Bag, PackColors = [Sand, Red], Girth = 1.06f, LegGirth = 0.75f,
            Stoop = 8
        },
        new("Boy", 1.5f, new(1.15f, 1.4f), 1.3f)
        {
            Trunk = wear => wear.Jumper, Tops = [Red, Sky, Mustard, Green], Legs = [Denim, Navy, Olive],
            Hair = [wear => wear.ShortHair, wear => wear.WoolHat], HeadSize = 1.28f, Pack = wear => wear.Backpack,
            PackColors = [Red, Sky, Green, Mustard]
        },
        new("Girl", 1.5f, new(1.12f, 1.38f), 1.3f)
        {
            Trunk = wear => wear.Blouse, Tops = [Rose, Mustard, Sky, Orange], Legs = [White, Plum, Tights], Skirt = wear => wear.Skirt,
            Hair = [wear => wear.Ponytail, wear => wear.Bob], HeadSize = 1.28f, LegGirth = 0.8f
        }
    ];

    /// <summary>The pools of a scenery, as many people in all as wanted.</summary>
    public static IEnumerable<PedestrianPoolData> For(int people)
    {
        float whole = All.Sum(look => look.Share), shares = 0;
        int given = 0;
        foreach (var look in All)
        {
            shares += look.Share;
            int size = (int)MathF.Round(people * shares / whole) - given;
            given += size;
            if (size > 0)
            {
                yield return new PedestrianPoolData
                {
                    pedestrianPrefab = Assets.Load<SceneObject>(PersonTemplates.PathOf(look)), defaultPedestrianPool = size
                };
            }
        }
    }
}
