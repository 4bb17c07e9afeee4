using Garage;
using Kerbline.Content.People;
using Kerbline.Content.Traffic;
using Kerbline.Content.Vehicles;
using Kerbline.Engine.Animation;
using Kerbline.Engine.Drawing;
using VirovovIror;
using VirovovIror.Controls;
using VirovovIror.UI;
using static Kerbline.Content.Garage.Hall.HallMeasures;

namespace Kerbline.Content.Garage.Hall;

/// <summary>Cars and people outside the open gate.</summary>
internal static class StreetLife
{
    private const float road = -0.12f; // below the pavement
    private const float halfWay = 34; // metres that a car is seen or not yet

    /// <param name="vehicles">Models that are there already.</param>
    public static void Add(IEnumerable<string> vehicles)
    {
        var street = new SceneObject("Street life").Add<ShownGate>().Transform;
        new SceneObject("Rest of the street").Add<HideOutsideOfMainMenu>(rest => rest.cpHolder = street.Object);
        string[] passing = [.. vehicles];
        float lane = (FarKerb - Kerb) / 4;
        bool keepsLeft = Core.IsInitialized && PropertyKeys.InvertCamera.Value;
        AddCars(street, passing, Kerb + lane, keepsLeft ? -1 : 1);
        AddCars(street, passing, FarKerb - lane, keepsLeft ? 1 : -1);

        // One comes close to the gate, two walk along the shops.
        AddPerson(street, -7, 7, Back + 1.6f, 10);
        AddPerson(street, -6, 14, FarKerb + 1.4f, 15);
        AddPerson(street, 13, -5, FarKerb + 1.1f, 13);
    }

    private static void AddCars(Transform street, string[] vehicles, float lane, int direction)
    {
        var passing = new SceneObject("Passing", street);
        passing.Active = false; // until all of it is there
        passing.Add<GarageCarBehaviour>(cars =>
        {
            (cars.startPoint, cars.endPoint) = (Mark(street, -direction * halfWay, road, lane), Mark(street, direction * halfWay, road, lane));
            (cars.transitionTime, cars.minTimeDelay, cars.maxTimeDelay) = (6, 1, 5);
            cars.cars = [.. vehicles.Select(id => MakeCar(id, passing.Transform))];
        });
        passing.Active = true;
    }

    private static GarageCarObject MakeCar(string id, Transform parent)
    {
        var figure = VehicleFigure.Place(VehicleCatalogue.Find(id)!, parent);
        figure.AddDriver();
        GarageFigure.KeepReadable(figure.Object);
        if (TrafficFleet.All.FirstOrDefault(look => look.Vehicle == id) is { } look)
            figure.Object.Add<TrafficPaint>(paint => paint.Paints = look.Paints);

        var parts = figure.Object.GetAllInChildren<VehicleFigure>(inactiveToo: true);
        foreach (var part in parts)
        {
            part.SetLamp(VehicleLamp.Tail, 1);
            part.SetLamp(VehicleLamp.Head, 1);
        }

        return figure.Object.Add<GarageCarObject>(car =>
            (car.wheels, car.wheelRadius) = ([.. parts.SelectMany(part => part.Wheels)], figure.Vehicle!.Wheels[0].Radius));
    }

    private static void AddPerson(Transform street, float from, float to, float line, float seconds)
    {
        var person = new SceneObject("Somebody", street);
        person.Active = false;
        PersonTemplates.AddFigure(person, Chance.Game.Range(0, PeopleCast.All.Count));
        person.Add<GaragePedestrianBehaviour>(walk =>
        {
            (walk.startPoint, walk.endPoint, walk.transitionTime) = (Mark(street, from, 0, line), Mark(street, to, 0, line), seconds);
            walk.animator = person.Get<StatePlayer>()!;
        });
        person.Active = true;
    }

    private static Transform Mark(Transform street, float x, float y, float z)
    {
        var mark = new SceneObject("Mark", street).Transform;
        mark.LocalPosition = new Vector3(x, y, z);
        return mark;
    }
}
