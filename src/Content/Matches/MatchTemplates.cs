using Kerbline.Content.People;
using Kerbline.Content.Traffic;
using Kerbline.Content.Vehicles.Driving;
using Velmorin.Networking;
using VirovovIror.Multiplayer;
using VirovovIror.Vehicles;

namespace Kerbline.Content.Matches;

/// <summary>What players make for each other, and what they may.</summary>
internal static class MatchTemplates
{
    public static void Register()
    {
        Connectors.Register();
        RemoteTemplates.Allow("Prefabs/Multiplayer/");
        foreach (var look in TrafficFleet.All)
            Assets.RegisterTemplate($"Prefabs/Multiplayer/CarsPhisics/{look.Type}", root => BuildTraffic(root, look));

        foreach (var (number, look) in PeopleCast.All.Index())
            Assets.RegisterTemplate($"Prefabs/Multiplayer/Pedestrians/{look.Name}", root => BuildPerson(root, number));

        foreach (string id in VehicleTemplates.Ids)
        {
            string path = VehicleTemplates.PathInMatch(id);
            Assets.RegisterTemplate(path, root => Build(root, id));
            RemoteTemplates.Allow(path);
        }
    }

    private static void Build(SceneObject root, string id)
    {
        var car = VehicleBuilder.Build<TouchScreenCarController>(root, id).Object;
        Share<MultiplayerCarController>(car);
    }

    private static void BuildTraffic(SceneObject root, TrafficLook look)
    {
        TrafficTemplates.Build(root, look);
        Share<TrafficCarWatcher>(root);
    }

    private static void BuildPerson(SceneObject root, int number)
    {
        PersonTemplates.Build(root, number);
        Share<PedestrianWatcher>(root);
    }

    private static void Share<T>(SceneObject thing) where T : NetworkingViewController, new()
    {
        var view = thing.Add<NetworkingView>();
        view.syncMode = SyncMode.RigidbodyPrediction;
        thing.Add<T>().view = view;
    }
}
