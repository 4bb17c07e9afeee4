using Kerbline.Content.Sounds.Signal;

namespace Kerbline.Content.Sounds.Road;

/// <summary>Loops of wheels that roll, slide and brake.</summary>
internal static class Tyres
{
    /// <summary>Tread on smooth road at 100 km/h: a hum inside the car, a hiss outside.</summary>
    public static Sound[] Asphalt()
    {
        // The hum comes from everywhere, the hiss from each side by itself: so the road lies round the listener.
        double[] hum = new RoadLoop(61).Rubbing(0.12);
        return [Side(62), Side(63)];

        Sound Side(int seed)
        {
            var road = new RoadLoop(seed);
            return RoadLoop.Mix()
                .Add(0, hum, Filter.Band(165, 0.7))
                .Add(-5, road.Rubbing(0.15), Filter.Band(880, 0.9))
                .Add(-15, road.Rubbing(0.15), Filter.Band(2600, 0.6).Below(6000))
                .Render();
        }
    }

    /// <summary>The thin spray of a wet road; plays over the dry loop.</summary>
    public static Sound[] Wet()
    {
        return [Side(70), Side(71)];

        static Sound Side(int seed)
        {
            var road = new RoadLoop(seed);
            return RoadLoop.Mix()
                .Add(0, road.Rubbing(0.25), Filter.Band(3600, 0.6).Below(8000))
                .Add(-6, road.Rubbing(0.3), Filter.Band(1100, 0.7))
                .Render();
        }
    }

    /// <summary>Paving stones at 30 km/h. Pitched down with the speed, each stone is heard when the car creeps.</summary>
    public static Sound Cobbles()
    {
        var road = new RoadLoop(63);
        double[] stones = road.Row(207, 0.35);
        return RoadLoop.Mix()
            .Add(0, stones, Filter.Body((62, 1.6, 1), (118, 2.2, 0.9), (230, 2.5, 0.7)).Below(500))
            .Add(-6, stones, Filter.Body((410, 2.5, 1), (760, 3, 0.8), (1350, 4, 0.5)).Below(1500))
            .Add(-6, road.Rubbing(0.2), Filter.Band(650, 0.6).Below(3000))
            .Render();
    }

    /// <summary>Small stones that crunch and fly, at 20 km/h.</summary>
    public static Sound Gravel()
    {
        var road = new RoadLoop(64);
        return RoadLoop.Mix()
            .Add(0, road.Stones(3200, 0.75), Filter.Body((420, 1.2, 1), (900, 1.6, 0.9), (1700, 2, 0.7)).Below(2200))
            .Add(-8, road.Stones(1500, 0.9),
                Filter.Body((2600, 2.5, 1), (3900, 3, 0.8), (5600, 3, 0.5)).Below(5500).Ending(8000, 12000))
            .Add(-8, road.Rubbing(0.4), Filter.Band(260, 0.6))
            .Render();
    }

    /// <summary>Grass and sand: few grains, a soft brushing.</summary>
    public static Sound Soft()
    {
        var road = new RoadLoop(65);
        return RoadLoop.Mix()
            .Add(0, road.Rubbing(0.35), Filter.Band(230, 0.6))
            .Add(-7, road.Rubbing(0.55), Filter.Band(1300, 0.6).Below(4000))
            .Add(-14, road.Stones(260, 0.7), Filter.Body((600, 2, 1), (1500, 2, 0.6)))
            .Render();
    }

    /// <summary>Snow that is pressed together: a dull, dry creaking.</summary>
    public static Sound Snow()
    {
        var road = new RoadLoop(72);
        return RoadLoop.Mix()
            .Add(0, road.Stones(1500, 0.8), Filter.Body((310, 2.5, 1), (540, 3, 0.9), (980, 3, 0.5)).Below(1800))
            .Add(-4, road.Rubbing(0.6), Filter.Band(240, 0.6).Below(1200))
            .Add(-13, road.Rubbing(0.5), Filter.Band(2400, 0.7).Below(5000))
            .Render();
    }

    /// <summary>Bare ice: a thin hiss, and now and then a crack from far below.</summary>
    public static Sound Ice()
    {
        var road = new RoadLoop(73);
        return RoadLoop.Mix()
            .Add(0, road.Rubbing(0.2), Filter.Band(2900, 0.8).Below(7000))
            .Add(-6, road.Rubbing(0.3), Filter.Band(420, 0.8))
            .Add(-10, road.Stones(40, 0.9), Filter.Body((1150, 9, 1), (1730, 12, 0.8)))
            .Render();
    }

    /// <summary>A sliding tyre. When it is soft one hears it rub; the voices stand out when it gets loud.</summary>
    public static Sound Skid()
    {
        var road = new RoadLoop(66);
        var voice = Filter.Open.Lift(1750, 1, 4).Below(5200);
        return RoadLoop.Mix()
            .Add(-5, road.Rubbing(0.4), Filter.Band(820, 0.7).Below(3500))
            .Add(-10, road.Rubbing(0.5), Filter.Band(300, 0.7))
            .Add(-1, road.Squeal(655), voice)
            .Add(0, road.Squeal(872), voice)
            .Add(-4, road.Squeal(1124), voice)
            .Render()
            .Soften(2.2);
    }

    /// <summary>A wheel that slides over gravel, grass or sand.</summary>
    public static Sound SkidLoose()
    {
        var road = new RoadLoop(67);
        return RoadLoop.Mix()
            .Add(0, road.Rubbing(0.5), Filter.Band(520, 0.5).Below(3800))
            .Add(-4, road.Stones(2600, 1), Filter.Body((800, 1.5, 1), (1900, 2, 0.8), (3600, 2.5, 0.6)))
            .Render();
    }

    /// <summary>Brake pads: a low rubbing with a faint tone.</summary>
    public static Sound Brakes()
    {
        var road = new RoadLoop(68);
        return RoadLoop.Mix()
            .Add(0, road.Rubbing(0.3), Filter.Band(310, 0.8))
            .Add(-8, road.Rubbing(0.4), Filter.Band(1150, 1.2))
            .Add(-19, road.Squeal(1870), Filter.Open.Below(4500))
            .Render();
    }

    /// <summary>Metal on the road: plates that ring while they chatter.</summary>
    public static Sound Scrape()
    {
        var road = new RoadLoop(69);
        var (first, second) = road.Plates();
        return RoadLoop.Mix()
            .Add(0, first,
                Filter.Body((540, 9, 0.8), (905, 12, 1), (1490, 16, 1), (2210, 20, 0.9), (3170, 22, 0.7), (4620, 25, 0.4)))
            .Add(-1, second,
                Filter.Body((610, 9, 0.8), (1040, 12, 1), (1660, 16, 1), (2580, 20, 0.9), (3640, 22, 0.6), (5200, 25, 0.3)))
            .Add(-3, first, Filter.Band(1500, 0.5).Below(7000))
            .Add(-5, road.Stones(700, 1), Filter.Body((230, 3, 1), (430, 4, 0.8)))
            .Render();
    }
}
