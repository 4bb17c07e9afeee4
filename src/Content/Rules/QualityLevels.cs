using Android;
using AndroidTools;
using Kerbline.Engine.Drawing;
using Performance;

namespace Kerbline.Content.Rules;

/// <summary>What the player can choose between for the picture, poorest first, and which class of computer gets what.</summary>
internal static class QualityLevels
{
    private static readonly IReadOnlyList<QualityLevel> levels =
    [
        new("Low")
        {
            PictureScale = 0.65f, ShadowDistance = 60, ShadowPixels = 768, Detail = 0.6f, SmallThings = 35, ParticleShare = 0.4f,
            Reflections = false, Effects = PictureEffects.None
        },
        new("Medium")
        {
            PictureScale = 0.75f, ShadowDistance = 90, Detail = 0.8f, SmallThings = 50, ParticleShare = 0.7f, Effects = PictureEffects.SmoothEdges
        },
        new("High") { PictureScale = 0.8f, ShadowDistance = 110, Detail = 0.9f, SmallThings = 60 },
        new("Ultra") { Effects = PictureEffects.SmoothEdges | PictureEffects.Bloom | PictureEffects.SunShafts },
        new("Best")
        {
            PictureScale = 2, ShadowDistance = 180, ShadowPixels = 3072, Detail = 2, SmallThings = 150,
            Effects = PictureEffects.SmoothEdges | PictureEffects.Bloom | PictureEffects.SunShafts
        }
    ];

    private static readonly IReadOnlyList<DevicePerformanceClass> classes =
    [
        DevicePerformanceClass.Slow, DevicePerformanceClass.Medium, DevicePerformanceClass.Medium_Fast, DevicePerformanceClass.Fast,
        DevicePerformanceClass.Plus
    ];

    /// <summary>Until the player's choice is known, that for graphics cards is in force; the best one is for those who ask for it.</summary>
    public static void Register()
    {
        Quality.Levels = levels;
        Quality.Level = levels.Count - 2;
        Core.InitializationSucceeded += Follow;
    }

    /// <summary>From now on the picture follows the settings.</summary>
    private static void Follow()
    {
        var root = new SceneObject("Quality");
        Scenes.Move(root, Core.Scene);
        root.Add<ChangeQualitySettings>(settings => settings.qualityClass =
        [
            .. levels.Zip(classes, (level, row) => new QualityClassChange { devicePerformance = row, qualitySettingName = level.Name })
        ]);
        root.Add<FPSQualityChanger>();
        root.Add<ChangeShadersOnTargetPerformance>();
    }
}
