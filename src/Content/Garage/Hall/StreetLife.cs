using Garage;
using Kerbline.Content.People;
using Kerbline.Content.Traffic;
using Kerbline.Content.Vehicles;
using Kerbline.Engine.Animation;
using Kerbline.Engine.Drawing;
using NewGarage;
using VirovovIror;
using VirovovIror.Controls;
using static Kerbline.Content.Garage.Hall.HallMeasures;

namespace Kerbline.Content.Garage.Hall;

/// <summary>Cars and people outside the open gate. There is one gate to be seen at a time, so they go with the garage that is shown.</summary>
internal sealed class StreetLife : Behaviour
{
    private const float road = -0.12f; // below the pavement
    private const float halfWay = 34; // metres that a car is seen or not yet

    private GarageManager? garage;

    /// <param name="vehicles">Models that are there already.</param>
    public static void Add(IEnumerable<string> vehicles)
    {
        var life = new SceneObject("Street life").Add<StreetLife>();
        string[] passing = [.. vehicles];
        float lane = (FarKerb - Kerb) / 4;
        bool keepsLeft = Core.IsInitialized && PropertyKeys.InvertCamera.Value;
        life.AddCars(passing, Kerb + lane, keepsLeft ? -1 : 1);
        life.AddCars(passing, FarKerb - lane, keepsLeft ? 1 : -1);

        // One comes close to the gate, two walk along the shops.
        life.AddPerson(-7, 7, Back + 1.6f, 10);
        life.AddPerson(-6, 14, FarKerb + 1.4f, 15);
        life.AddPerson(13, -5, FarKerb + 1.1f, 13);
    }

    protected override void Frame()
    {
        garage ??= GarageManager.Instance;
        if (garage?.CurrentList is not { } shown || Array.IndexOf(garage.allGarageLists, shown) is var place && place < 0)
            return;

        float gate = GarageBay.All[place].Centre.X + GatePitch / 2;
        if (Transform.Position.X != gate)
            Transform.Position = new Vector3(gate, 0, 0);
    }

    private void AddCars(string[] vehicles, float lane, int direction)
    {
        var passing = new SceneObject("Passing", Transform);
        passing.Active = false; // until all of it is there
        passing.Add<GarageCarBehaviour>(cars =>
        {
            (cars.startPoint, cars.endPoint) = (Mark(-direction * halfWay, road, lane), Mark(direction * halfWay, road, lane));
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

    private void AddPerson(float from, float to, float line, float seconds)
    {
        var person = new SceneObject("Somebody", Transform);
        person.Active = false;
        PersonTemplates.AddFigure(person, Chance.Game.Range(0, PeopleCast.All.Count));
        person.Add<GaragePedestrianBehaviour>(walk =>
        {
            (walk.startPoint, walk.endPoint, walk.transitionTime) = (Mark(from, 0, line), Mark(to, 0, line), seconds);
            walk.animator = person.Get<StatePlayer>()!;
        });
        person.Active = true;
    }

    private Transform Mark(float x, float y, float z)
    {
        var mark = new SceneObject("Mark", Transform).Transform;
        mark.LocalPosition = new Vector3(x, y, z);
        return mark;
    }
}
