using Kerbline.Content.Look;
using Kerbline.Content.Sceneries.Furniture;
using Kerbline.Content.Sceneries.Furniture.Models;
using Kerbline.Content.Sceneries.Streets;
using Kerbline.Engine.Drawing;
using Kerbline.Engine.Interface;
using Kerbline.Engine.Physics;
using VirovovIror;
using VirovovIror.Traffic.Signs;

namespace Kerbline.Content.Sceneries.Scene;

/// <summary>What signs do besides standing there: numbers in the player's unit, and the places before them that are watched.</summary>
internal static class RoadSigns
{
    /// <summary>Metres from the middle of the stop line to where the lane ends.</summary>
    public const float StopLine = 7.2f;

    // The watched way: metres across, up, before the line and beyond it. The line lies within, for whoever leaves the way is forgotten.
    private const float Width = 4, Height = 3, Before = 19, Beyond = 1;

    private const float LineDepth = 0.5f;

    /// <summary>Hundredths of a metre.</summary>
    private static readonly TextStyle number = TextStyles.Strong(46);

    public static void Add(City city)
    {
        var root = new SceneObject("Road signs").Transform;
        foreach (var thing in city.Things.Where(thing => thing.Kind == ThingKind.SpeedSign))
        {
            var home = new SceneObject("Speed sign", root);
            (home.Transform.LocalPosition, home.Transform.LocalAngles) = (thing.At, new Vector3(0, thing.Yaw, 0));
            home.Add<ScenerySpeedSign>(sign => (sign.text, sign.speed) = (AddNumber(home.Transform), (int)thing.Size));
        }

        foreach (var road in city.Streets.Roads.Where(road => road.Form.IsOneWay))
            AddNoEntry(road, root);

        var lanes = city.Streets.Lanes;
        for (int i = 0; i < lanes.Lanes.Length; i++)
        {
            if (lanes.Lanes[i].StopSign)
                AddStop(lanes, i, root);
        }
    }

    /// <summary>On the plate of a speed sign.</summary>
    public static SignText AddNumber(Transform sign)
    {
        var place = new SceneObject("Number", sign).Transform;
        (place.LocalPosition, place.LocalAngles) = (new Vector3(0, StreetThings.SignHeight, 0.07f), new Vector3(0, 180, 0));
        return place.Object.Add<SignText>(text =>
            (text.Style, text.Color, text.GoneFrom) = (number, Color.Hex(0x1B1C1E), 90));
    }

    /// <summary>The sign's object looks the way of those it is for, and stands in the middle of the line.</summary>
    public static void Watch<TSign>(SceneObject home) where TSign : Sign, new()
    {
        home.Add<TSign>();
        AddVolume<SignStartLineTrigger>(home, -Before, Beyond);
        AddVolume<SignEndLineTrigger>(home, -LineDepth / 2, LineDepth / 2);
    }

    private static void AddStop(LaneNet lanes, int lane, Transform root)
    {
        var (at, yaw) = lanes.Along(lane, 1 - StopLine / lanes.Lanes[lane].Length);
        var home = new SceneObject($"Stop {lanes.Lanes[lane].Name}", root);
        (home.Transform.LocalPosition, home.Transform.LocalAngles) = (at, new Vector3(0, yaw, 0));
        Watch<SignStop>(home);
    }

    /// <summary>In the middle of the end at which nobody may drive in.</summary>
    private static void AddNoEntry(Road road, Transform root)
    {
        const float inside = 3;
        bool isAtEnd = road.Form.Forward > 0;
        float way = isAtEnd ? road.End - inside : road.Begin + inside;
        var home = new SceneObject($"No entry {road.Name}", root);
        (home.Transform.LocalPosition, home.Transform.LocalAngles) =
            (road.Place(way, 0), new Vector3(0, Bearings.Of(road.Line.Direction(way)) + (isAtEnd ? 180 : 0), 0));
        Watch<NoEntrySign>(home);
    }

    private static void AddVolume<TTrigger>(SceneObject home, float from, float to) where TTrigger : SignTrigger, new()
    {
        var part = new SceneObject(typeof(TTrigger).Name, home.Transform) { Layer = Layers.Number(LayerNames.SignZone) };
        part.Add<BoxShape>(box => (box.IsVolume, box.Centre, box.Size) =
            (true, new Vector3(0, Height / 2, (from + to) / 2), new Vector3(Width, Height, to - from)));
        part.Add<TTrigger>();
    }
}
