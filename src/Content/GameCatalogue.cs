using DataManagement;
using Garage;
using Kerbline.Content.Adverts;
using Kerbline.Content.Duels;
using Kerbline.Content.Economy;
using Kerbline.Content.Garage;
using Kerbline.Content.Goods;
using Kerbline.Content.Levels;
using Kerbline.Content.Matches;
using Kerbline.Content.Missions;
using Kerbline.Content.Rules;
using Kerbline.Engine.Developer;
using PluginAgents;
using Velmorin.Data;
using Velmorin.DataLegacy.Save.Config;
using Velmorin.Utility;
using VirovovIror;
using VirovovIror.GameConfiguration;
using VirovovIror.Missions;

namespace Kerbline.Content;

/// <summary>Hands the game what its author wrote in tables: goods, missions, ranks and rules.</summary>
internal static class GameCatalogue
{
    /// <summary>Before the framework starts. The levels must be known by then.</summary>
    public static void Register()
    {
        // Classes that the tables name.
        ReflectionUtility.Include(typeof(MissionPack).Assembly);
        ReflectionUtility.Include(typeof(TarvoStore.Store).Assembly);
        ConfigTools.AddSection(StoreCatalogue.MakeSection);
        ConfigTools.AddSection(GarageVehicles.MakeSection);
        ConfigTools.AddSection(GarageBay.MakeSection);
        ConfigTools.AddSection(PackList.MakeSection);
        ConfigTools.AddSection(PackList.MakeGroups);
        ConfigTools.AddSection(MatchPacks.MakeSection);
        ConfigTools.AddSection(Ranks.MakeSection);
        ConfigTools.AddSection(DifficultyLevels.MakeSection);
        ConfigTools.AddSection(LoadingHints.MakeSection);
        ConfigTools.AddSection(LessonGraphs.MakeSection);
        ConfigTools.AddSection(DuelTables.MakeSection);
        ConfigTools.AddSection(DuelTables.MakeWindows);
        ConfigTools.AddSection(AdvertPlaces.MakeSection);
        ConfigTools.AddSection(static () => new SaveConfigNode { cloudProvider = typeof(PluginManageriCloudProvider).FullName! });
        ConfigTools.AddSection(AdvertPlaces.MakeRewards);
        ConfigTools.AddSection(AdvertPlaces.MakeGrowingRewards);
        ConfigTools.AddSection(AdvertPlaces.MakeMultipliers);
        ConfigTools.AddSection(GarageVehicles.MakeRent);
        ConfigTools.AddSection(SocialRewards.MakeLike);
        ConfigTools.AddSection(SocialRewards.MakeRating);
        ConfigTools.AddSection(SocialRewards.MakeFollow);
        GarageModels.Register();
        NamedPictures.Register();
        QualityLevels.Register();
        DeveloperPanels.Add(new DebugMode());
        DeveloperPanels.Add(new ViewsPanel());
        DeveloperPanels.Add(new HUDFPS());
        DeveloperPanels.Add(new PlayerCords());
        DeveloperPanels.Add(new SettingsMenu());
        DeveloperPanels.Add(new WheehAdjustMenu());
        DeveloperPanels.Add(new PadPanel());
        DeveloperPanels.Add(new GarageUpgradesTest());
        DeveloperPanels.Add(new TestNewAttributeCarGet());
        DeveloperPanels.Add(new ChangeLightSettings());
        DeveloperPanels.Add(new ShaderSwitch());
        DeveloperPanels.Add(new SoundPackPanel());
        DeveloperPanels.Add(new PackPanel());
        DeveloperPanels.Add(new PMProvidersGUI());
        DeveloperPanels.Add(new TarvoBannerGUI());
        DeveloperPanels.Add(new PM.WidgetsPanel());
        if (PM.OutsideChoice.Current.IsTrial)
        {
            DeveloperPanels.Add(new LevelPanel());
            DeveloperPanels.Add(new MatchPanel());
        }

        Assets.Register(GameConfigDataManager.pathBase, () => Serializer.Serialize(GameRules.Make())!);
    }
}
