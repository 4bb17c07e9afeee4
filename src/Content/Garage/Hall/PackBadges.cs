using Kerbline.Content.Missions;
using Kerbline.Engine.Drawing;
using Kerbline.Engine.Physics;
using TarvoStore;
using VirovovIror.UI;
using static Kerbline.Content.Garage.Hall.HallMeasures;

namespace Kerbline.Content.Garage.Hall;

/// <summary>
/// Badges on the pillar beside each platform, one for each pack of its vehicles: coloured once the pack is the player's, with a golden star
/// once all its missions are open. A click leads to the pack.
/// </summary>
internal static class PackBadges
{
    private const float radius = 0.14f, pitch = 0.36f, highest = 3.2f; // metres
    private const float pillar = 1.33f; // from the middle of the wall

    public static void Add(GarageBay bay, Transform home)
    {
        var (plate, star) = (MakePlate(bay.Color), MakeStar());
        var (usual, dull) = (new Material(Shading.Solid), new Material(Shading.Solid) { Color = new Color(0.2f, 0.22f, 0.26f) });
        var packs = PackList.All.Where(pack => pack.Vehicles == bay.Kind && pack.StoreItem != null);
        foreach (var (place, pack) in packs.Index())
        {
            var badge = new SceneObject("Badge " + pack.Name, home);
            badge.Transform.LocalPosition = new Vector3(bay.Centre.X - pillar, highest - place * pitch, Back - 0.35f);
            badge.Add<Model>(model => (model.Mesh, model.Material, model.CastsShadow) = (plate, usual, false));
            badge.Add<BoxShape>(box => box.Size = new Vector3(2 * radius, 2 * radius, 0.1f));
            badge.Add<ShopButtonStateChangeWithIAP>(state => (state.itemID, state.stateWithIAP, state.materialDisabled) = (pack.StoreItem!, true, dull));
            badge.Add<PackBadge>(button => button.pack = pack.Name);

            var career = new SceneObject("Star", badge.Transform);
            career.Add<Model>(model => (model.Mesh, model.Material, model.CastsShadow) = (star, usual, false));
            career.Add<ShowElementWithCarrerCompleted>(state =>
            {
                (state.itemID, state.levelGroup, state.vehicle) = (StoreKeys.UnlockAllMissions, pack.Name, StoreKeys.FirstVehicle);
                (state.normalMaterial, state.dissabledMaterial) = (usual, dull);
            });
        }
    }

    private static Mesh MakePlate(Color color)
    {
        var mesh = new MeshBuilder { Finish = new Finish(Color.Hex(0xC9D1DA)) { Gloss = 0.7f } };
        mesh.Rod(Vector3.Zero, new Vector3(0, 0, -0.03f), radius, radius - 0.01f, 28);
        mesh.Finish = new Finish(color) { Gloss = 0.6f };
        mesh.Rod(new Vector3(0, 0, -0.03f), new Vector3(0, 0, -0.036f), radius - 0.025f, radius - 0.03f, 28);
        return mesh.Build("Pack badge");
    }

    private static Mesh MakeStar()
    {
        const int points = 5;
        const float outer = 0.09f, inner = 0.04f, front = -0.05f;
        var mesh = new MeshBuilder { Finish = new Finish(Color.Hex(0xFFD35A)) { Gloss = 0.7f } };
        for (int i = 0; i < points; i++)
            mesh.Quad(new Vector3(0, 0, front - 0.012f), At(i - 0.5f, inner), At(i, outer), At(i + 0.5f, inner));

        return mesh.Build("Badge star");

        static Vector3 At(float point, float distance)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * point / points);
            return new Vector3(sin * distance, cos * distance, front);
        }
    }
}
