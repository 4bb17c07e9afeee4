using Velmorin.Networking;

namespace Kerbline.Content.Matches;

/// <summary>Chance for the looks of things: what all players of a match share looks the same for all of them.</summary>
internal static class SharedChance
{
    public static Chance For(SceneObject thing) =>
        thing.Get<NetworkingView>() is { viewID: > 0 } view ? new Chance(view.viewID) : Chance.Game;
}
