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
        var view = car.Add<NetworkingView>();
        view.syncMode = SyncMode.RigidbodyPrediction;
        car.Add<MultiplayerCarController>().view = view;
    }
}
