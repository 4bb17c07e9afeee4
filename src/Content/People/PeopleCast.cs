using Kerbline.Content.Traffic;
using Performance;
using VirovovIror.Traffic;

namespace Kerbline.Content.People;

/// <summary>All kinds of people in the streets. A new one is an entry here.</summary>
internal static class PeopleCast
{
    private const int Navy = 0x55627C, Denim = 0x6F88A6, Charcoal = 0x56585E, Sand = 0xC6B391, Olive = 0x83876A, Brown = 0x86695A,
        Cream = 0xEEE4CF, White = 0xF0EEE8, Red = 0xC7695E, Rose = 0xDDA5A2, Mustard = 0xDDB565, Teal = 0x72A3A3, Sky = 0xA6C3D4,
        Green = 0x86A888, Plum = 0x93728A, Orange = 0xDB996C, Grey = 0xAAADB0, Tights = 0x5E5050;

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
            Trunk = wear => wear.ShortJacket, Tops = [Rose, Denim, Cream, Mustard, Green, Red],
            Legs = [Charcoal, Denim, White, Navy],
            Hair = [wear => wear.LongHair, wear => wear.Bob, wear => wear.Ponytail], LegGirth = 0.88f
        },
        new("Woman in a dress", 3, new(1.60f, 1.74f), 1.3f)
        {
            Trunk = wear => wear.Blouse, Tops = [Red, Sky, Mustard, Plum, Teal, Rose], Legs = [Tights, Charcoal],
            Skirt = wear => wear.Skirt, Step = 0.8f, Hair = [wear => wear.LongHair, wear => wear.Bun, wear => wear.Bob],
            LegGirth = 0.72f
        },
        new("Somebody in a coat", 3, new(1.64f, 1.84f), 1.35f)
        {
            Trunk = wear => wear.Coat, Tops = [Sand, Charcoal, Navy, Plum, Brown], Legs = [Charcoal, Navy],
            Skirt = wear => wear.Tails, Step = 0.8f,
            Hair = [wear => wear.ShortHair, wear => wear.Bob, wear => wear.Hat], Held = wear => wear.Bag,
            PackColors = [Brown, Red, Charcoal]
        },
        new("Old man", 1.5f, new(1.64f, 1.74f), 0.95f)
        {
            Trunk = wear => wear.Jacket, Tops = [Brown, Olive, Grey], Legs = [Sand, Charcoal],
            Hair = [wear => wear.Fringe, wear => wear.Hat],
            HairColors = greys, Held = wear => wear.Stick, Girth = 1.05f, Stoop = 9
        },
        new("Old woman", 1.5f, new(1.54f, 1.64f), 0.9f)
        {
            Trunk = wear => wear.Blouse, Tops = [Plum, Teal, Rose, Grey], Legs = [Tights], Skirt = wear => wear.LongSkirt,
            Step = 0.8f,
            Hair = [wear => wear.Bun], HairColors = greys, Held = wear => wear.Bag, PackColors = [Sand, Red], Girth = 1.06f,
            LegGirth = 0.75f,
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
            Trunk = wear => wear.Blouse, Tops = [Rose, Mustard, Sky, Orange], Legs = [White, Plum, Tights],
            Skirt = wear => wear.Skirt, Step = 0.8f,
            Hair = [wear => wear.Ponytail, wear => wear.Bob], HeadSize = 1.28f, LegGirth = 0.8f
        },
        new("Baker", 0, new(1.74f, 1.76f), 1.4f)
        {
            Trunk = wear => wear.Jacket, Tops = [White], Legs = [White], Hair = [wear => wear.Hat], Girth = 1.06f
        }
    ];

    public static int NumberOf(string name)
    {
        for (int i = 0; i < All.Count; i++)
        {
            if (All[i].Name == name)
                return i;
        }

        throw new ArgumentException($"Nobody is called {name}.", nameof(name));
    }

    /// <summary>The pools of a scenery, as many people in all as wanted.</summary>
    public static IEnumerable<PedestrianPoolData> For(int people)
    {
        float whole = All.Sum(look => look.Share), shares = 0;
        foreach (var look in All)
        {
            float before = shares;
            shares += look.Share;
            if (SizeFor(1) is > 0 and var size)
            {
                yield return new PedestrianPoolData
                {
                    pedestrianPrefab = Assets.Load<SceneObject>(PersonTemplates.PathOf(look)),
                    defaultPedestrianPool = size,
                    pedestrianPool =
                    [
                        .. StreetShares.OfSlower.Append((DevicePerformanceClass.Medium_Fast, 1))
                            .Select(row => new PedestrianPool { devicePerformance = row.Class, pedestrianPoolSize = SizeFor(row.Share) })
                    ]
                };
            }

            int SizeFor(float share) => (int)MathF.Round(people * share * shares / whole) - (int)MathF.Round(people * share * before / whole);
        }
    }
}
