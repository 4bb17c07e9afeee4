using Kerbline.Content.Levels.Elements;
using Kerbline.Content.Look;
using Kerbline.Content.People;
using Kerbline.Content.Traffic;
using Kerbline.Content.Vehicles.Driving;
using Kerbline.Engine.Animation;
using Kerbline.Engine.Drawing;
using PM;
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
        RemoteTemplates.AllowMaster("Prefabs/Multiplayer/");
        foreach (var look in TrafficFleet.All)
            Assets.RegisterTemplate($"Prefabs/Multiplayer/CarsPhisics/{look.Type}", root => BuildTraffic(root, look));

        foreach (var (number, look) in PeopleCast.All.Index())
            Assets.RegisterTemplate($"Prefabs/Multiplayer/Pedestrians/{look.Name}", root => BuildPerson(root, number));

        Assets.RegisterTemplate("Prefabs/Multiplayer/Trophy", BuildTrophy);
        if (OutsideChoice.Current.IsTrial)
        {
            Assets.RegisterTemplate("NetworkingViewController", BuildTest);
            RemoteTemplates.Allow("NetworkingViewController");
        }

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
        car.Add<MatchPaint>();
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

    private static void BuildTest(SceneObject root)
    {
        Cones.Loose(root);
        Share<NetworkingViewController>(root);
        root.Add<NetworkingViewControllerTest>();
    }

    private static void BuildTrophy(SceneObject root)
    {
        Gates.AddBox(root, new Vector3(2.4f, 2, 2.4f));
        SceneObject[] cups = [MakeCup(root, Palette.Main), MakeCup(root, Palette.Special)];
        cups[1].Active = false;
        var view = root.Add<NetworkingView>();
        root.Add<MultiplayerTrophy>(trophy => (trophy.view, trophy.trophyModels) = (view, cups));
    }

    private static SceneObject MakeCup(SceneObject root, Color color)
    {
        var cup = new SceneObject("Cup", root.Transform);
        cup.Add<Model>(model => (model.Mesh, model.Material) = (TrophyCup.Make(color), Plastic.Material));
        cup.Add<MotionPlayer>(player =>
        {
            player.Motions.Add(TrophyCup.Turning);
            player.PlayAtStart = TrophyCup.Turning.Name;
        });
        return cup;
    }

    private static void Share<T>(SceneObject thing) where T : NetworkingViewController, new()
    {
        var view = thing.Add<NetworkingView>();
        view.syncMode = SyncMode.RigidbodyPrediction;
        thing.Add<T>().view = view;
    }
}
