using Garage;
using Kerbline.Content.Garage.Hall;
using Kerbline.Content.Goods;
using Kerbline.Content.Vehicles;
using Kerbline.Engine.Drawing;
using Kerbline.Engine.Physics;
using NewGarage;
using Performance;
using Velmorin.Items;
using VirovovIror.Vehicles;

namespace Kerbline.Content.Garage;

/// <summary>
/// The hall behind the menus: four garages side by side, each with a turning platform, and a street outside. The small one is for
/// computers with little memory: its gates are closed, no customers' cars stand there, and vehicles are made when they are shown.
/// </summary>
internal static class GarageScene
{
    private const float fieldOfView = 30;

    private sealed record Parts(Mesh Shell, Mesh Floor, Mesh Workshop, StreetOutside? Street, VehicleModel[] Vehicles);

    public static IEnumerable<float> Build(Scene scene) => Build(scene, isSmall: false);

    public static IEnumerable<float> BuildSmall(Scene scene) => Build(scene, isSmall: true);

    private static IEnumerable<float> Build(Scene scene, bool isSmall)
    {
        scene.Surroundings = MakeAir();
        string[] missing = isSmall ? [] : [.. FindFirstVehicles().Except(VehicleCatalogue.Kept)];
        var making = Background.Run(_ => Make(missing, hasStreet: !isSmall));
        while (!making.IsDone)
            yield return 0.2f;

        if (making.Error != null)
            throw making.Error;

        var parts = making.Result!;
        foreach (var vehicle in parts.Vehicles)
            VehicleCatalogue.Keep(vehicle);

        AddHall(parts);
        yield return 0.5f;
        if (parts.Street is { } street)
        {
            street.Show(scene.Surroundings);
            StreetLife.Add(GarageBay.All.Select(bay => VehicleList.All.First(offer => offer.Kind == bay.Kind).Id));
        }

        AddLights();
        yield return 0.7f;
        AddGarages(isSmall);
    }

    /// <summary>
    /// Evening outside, lamps inside. What counts as sun is the large lamp that lights the vehicles from the front. Dusk begins behind
    /// them: neither the wall nor the street may be brighter.
    /// </summary>
    private static Surroundings MakeAir() => new()
    {
        ToSun = new(-0.42f, 0.74f, -0.56f),
        Sun = new(1.6f, 1.55f, 1.5f),
        SunGlow = new(0.16f, 0.1f, 0.05f),
        Zenith = new(0.05f, 0.09f, 0.22f),
        Horizon = new(0.10f, 0.12f, 0.22f),
        Clouds = 0.4f,
        LightFromAbove = new(0.10f, 0.13f, 0.20f),
        LightFromBelow = new(0.05f, 0.05f, 0.08f),
        Haze = new(0.025f, 0.035f, 0.07f),
        HazeStart = 15,
        HazeDensity = 0.07f,
        Exposure = 0.92f,
        TownLights = 0.45f,
        Wetness = 0.8f,
        Ceiling = HallMeasures.Ceiling,
        CeilingLamps = 2
    };

    /// <summary>What is seen first: the player's own vehicle, and the first of each other garage.</summary>
    private static IEnumerable<string> FindFirstVehicles()
    {
        string? chosen = GarageConfigDataManager.Instance.Config.LastSelectedVehicleId;
        return GarageBay.All.Select(bay => VehicleList.All.First(offer => offer.Kind == bay.Kind).Id)
            .Append(chosen ?? "").Where(VehicleCatalogue.Ids.Contains).Distinct();
    }

    private static Parts Make(string[] vehicles, bool hasStreet)
    {
#pragma warning disable RS0030 // runs in the background already: these parts are made side by side
        var street = hasStreet ? System.Threading.Tasks.Task.Run(StreetOutside.Make) : null;
        var workshop = System.Threading.Tasks.Task.Run(Workshop.Make);
        var models = System.Threading.Tasks.Task.Run(() => VehicleCatalogue.MakeAll(vehicles));
#pragma warning restore RS0030
        return new Parts(HallShell.Make(hasStreet), HallFloor.Make(), workshop.Result, street?.Result, models.Result);
    }

    private static void AddHall(Parts parts)
    {
        var hall = new SceneObject("Hall") { Fixed = true };
        hall.Add<BoxShape>(box => (box.Centre, box.Size) = (new Vector3(50, -0.5f, -10), new Vector3(260, 1, 120)));
        AddPart("Floor", parts.Floor, new Material(Shading.Ground), castsShadow: false);
        AddPart("Walls", parts.Shell, new Material(Shading.Solid), castsShadow: false);
        AddPart("Workshop", parts.Workshop, new Material(Shading.Solid), castsShadow: true);
        if (parts.Street != null)
            GateRain.Add(hall.Transform);

        void AddPart(string name, Mesh mesh, Material material, bool castsShadow) =>
            new SceneObject(name, hall.Transform) { Fixed = true }
            .Add<Model>(model => (model.Mesh, model.Material, model.CastsShadow) = (mesh, material, castsShadow));
    }

    private static void AddLights()
    {
        var root = new SceneObject("Lights") { Active = false };
        var (all, few) = (new SceneObject("All", root.Transform), new SceneObject("Few", root.Transform));
        foreach (var bay in GarageBay.All)
        {
            // The vehicle is the brightest thing: its own lamps stand before it, and the wall behind it is lit softly.
            Add(bay.Centre, 1.0f, 9 + bay.Radius);
            Add(bay.Centre + new Vector3(-0.6f * bay.Radius, 0, -bay.Radius), 6, 6 + bay.Radius);
            Add(new Vector3(bay.Centre.X, 0, HallMeasures.Back - 0.7f), 0.35f, 6);
            Add(new Vector3(bay.Centre.X - HallMeasures.GatePitch, 0, HallMeasures.Back - 0.7f), 0.35f, 6);
            AddTo(few, bay.Centre + new Vector3(-0.3f * bay.Radius, 0, -0.6f * bay.Radius), 3, 9 + bay.Radius);
        }

        root.Add<ChangeLightingOnTargetPerformance>(lamps =>
        {
            lamps.perClassParams = new Dictionary<DevicePerformanceClass, LightingType>
            {
                [DevicePerformanceClass.Slow] = LightingType.STATIC,
                [DevicePerformanceClass.Plus] = LightingType.DYNAMIC
            };
            lamps.lightingObjects = new Dictionary<LightingType, SceneObject> { [LightingType.STATIC] = few, [LightingType.DYNAMIC] = all };
        });
        few.Active = false;
        root.Active = true;

        void Add(Vector3 place, float brightness, float range) => AddTo(all, place, brightness, range);

        static void AddTo(SceneObject set, Vector3 place, float brightness, float range)
        {
            var lamp = new SceneObject("Lamp", set.Transform) { Fixed = true };
            lamp.Transform.LocalPosition = place + new Vector3(0, HallMeasures.Ceiling, 0);
            lamp.Add<Light>(light => (light.Color, light.Brightness, light.Range) = (new Color(0.55f, 0.57f, 0.62f), brightness, range));
        }
    }

    private static void AddGarages(bool isSmall)
    {
        var root = new SceneObject("Garages");
        root.Active = false; // nothing wakes before all is there
        var (lists, views) = (new List<GarageVehiclesList>(), new List<VehicleView>());
        foreach (var bay in GarageBay.All)
        {
            var (list, view) = AddGarage(bay, root.Transform);
            lists.Add(list);
            views.Add(view);
        }

        var eye = new SceneObject("Garage camera", root.Transform);
        var lens = new SceneObject("Lens", eye.Transform);
        lens.Add<Camera>(camera => camera.FieldOfView = fieldOfView);
        lens.Add<GarageAccelerometerCamera>();
        eye.Active = false;
        var menuEye = new SceneObject("Menu camera", root.Transform).Add<Camera>(camera => camera.FieldOfView = fieldOfView);
        menuEye.Object.Add<MenuEye>(menu => menu.views = [.. views]);
        root.Add<GarageManager>(garage =>
        {
            (garage.allGarageLists, garage.garageCamera, garage.menuCamera) = ([.. lists], eye, menuEye);
            garage.menuButons = MenuSigns.Add(root.Transform);
        });
        if (!isSmall)
        {
            root.Add<ModelsAhead>();
            AddParked(root.Transform);
        }

        root.Active = true;
    }

    /// <summary>Customers' cars in the bays between the platforms: the camera flies past them.</summary>
    private static void AddParked(Transform root)
    {
        var all = new SceneObject("Parked", root).Add<GarageCarSpawnManager>().Transform;
        string[] models = [.. FindFirstVehicles().Where(id => VehicleList.All.First(offer => offer.Id == id).Kind == VehicleInfo.VehicleType.Car)];
        for (int gate = HallMeasures.FirstGate; gate <= HallMeasures.LastGate; gate++)
        {
            if (gate % 4 is not (1 or 2))
                continue;

            var place = new SceneObject("Place", all).Transform;
            place.LocalPosition = new Vector3(HallMeasures.GateMiddle(gate), 0, 4.6f);
            place.LocalAngles = new Vector3(0, gate % 4 == 1 ? 180 : 0, 0);
            place.Object.Add<GarageCarSpawnPoint>(point =>
                point.carToSpawn = Assets.Load<SceneObject>(GarageModels.ParkedPath + models[gate / 4 % models.Length]));
        }
    }

    private static (GarageVehiclesList List, VehicleView View) AddGarage(GarageBay bay, Transform root)
    {
        var home = new SceneObject(bay.Id, root);
        var platform = new SceneObject("Platform", home.Transform);
        platform.Transform.LocalPosition = bay.Centre;
        platform.Add<Model>(model => (model.Mesh, model.Material, model.CastsShadow) = (TurningFloor.Make(bay.Radius),
            new Material(Shading.Ground), false));
        var places = VehicleList.All.Where(offer => offer.Kind == bay.Kind)
            .Select(offer => new SceneObject(offer.Id, platform.Transform).Add<GarageVehicle>(place =>
                place.vehicleType = offer.Id)).ToArray();

        var list = home.Add<GarageVehiclesList>(made =>
        {
            (made.windowToListenFor, made.oldServedCarType, made.servedCarType) = (bay.Id, bay.Kind, bay.Body);
            (made.garageVehicles, made.CurrentGarageVehicle) = (places, places[0]);
        });
        var table = platform.Add<Turntable>(made => made.garage = list);
        PackBadges.Add(bay, home.Transform);
        var view = new SceneObject("View", home.Transform).Add<VehicleView>(made =>
            (made.table, made.fieldOfView) = (table, fieldOfView));
        list.cameraPosition = view.Transform;
        return (list, view);
    }
}
