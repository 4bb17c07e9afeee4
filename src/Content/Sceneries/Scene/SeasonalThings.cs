using Kerbline.Content.Sceneries.Furniture.Models;
using Performance;
using VirovovIror.Levels;

namespace Kerbline.Content.Sceneries.Scene;

/// <summary>
/// What changes in a town through the year: the thing in its middle, and the lights over its streets before Christmas. Which season it is
/// decides <see cref="SeasonalObjectsEnabler"/>.
/// </summary>
internal static class SeasonalThings
{
    /// <summary>Of the tree for winter villages, so that it fits between houses.</summary>
    private const float TreeScale = 0.5f;

    public static void Add(City city)
    {
        var material = new Material(Shading.Solid);
        foreach (var thing in city.Plan.Things)
        {
            if (thing.Kind == "SeasonalSquare")
                AddSquare(Place("Seasonal square"));
            else if (thing.Kind == "FestiveLights")
                AddLights(Place("Festive lights"), thing.Size);

            SceneObject Place(string name)
            {
                var root = new SceneObject(name) { Fixed = true, Active = false };
                root.Transform.LocalPosition = new Vector3(thing.At.X, thing.Height, thing.At.Y);
                root.Transform.LocalAngles = new Vector3(0, thing.Yaw, 0);
                return root;
            }
        }

        void AddSquare(SceneObject root)
        {
            const float solid = 1.5f * SeasonThings.Radius;
            Show(root, SeasonThings.Stone());
            root.Add<BoxShape>(box => (box.Size, box.Centre) = (new Vector3(solid, 2, solid), new Vector3(0, 1, 0)));
            AddChoice(ObjectSeason.Default, SeasonThings.Flowers());
            AddChoice(ObjectSeason.Haloween, SeasonThings.Pumpkins());
            AddChoice(ObjectSeason.Christmas, WinterThings.FestiveTree(city.Season.IsWinter).Near, TreeScale);
            AddChoice(ObjectSeason.Easter, SeasonThings.Eggs());
            root.Add<SeasonalObjectsEnabler>();
            root.Add<StaticBatchingAfterLevelLoadedExceptSlow>();
            root.Active = true;

            void AddChoice(ObjectSeason season, Mesh mesh, float scale = 1)
            {
                var choice = new SceneObject(season.ToString(), root.Transform);
                choice.Transform.LocalScale = new Vector3(scale);
                choice.Add<SeasonalObject>(item => item.MyType = season);
                Show(choice, mesh);
                if (season is ObjectSeason.Haloween or ObjectSeason.Christmas)
                    choice.Add<SetEmissive>();
            }
        }

        void AddLights(SceneObject root, float width)
        {
            root.Transform.LocalScale = new Vector3(width / WinterThings.ChainWidth, 1, 1);
            var (near, far) = (new SceneObject("Near", root.Transform), new SceneObject("Simple", root.Transform));
            Show(near, WinterThings.LightChain.Near);
            Show(far, WinterThings.LightChain.Far);
            root.Add<SwitchActiveBasedOnDevicePerformance>(choice => (choice.highQuality, choice.lowQuality) = (near, far));
            root.Add<SeasonalObjectSelfActivator>(item => item.myType = ObjectSeason.Christmas);
            root.Active = true;
        }

        void Show(SceneObject home, Mesh mesh) =>
            home.Add<Model>(model => (model.Mesh, model.Material, model.StandsStill) = (mesh, material, true));
    }
}
