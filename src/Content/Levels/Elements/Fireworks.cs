using Kerbline.Engine.Drawing;
using Kerbline.Engine.Physics;
using Kerbline.Engine.Sound;
using VirovovIror;
using VirovovIror.Levels;

namespace Kerbline.Content.Levels.Elements;

/// <summary>For whoever arrives at the end of a pack: rockets over the houses, and two fountains of sparks beside the place.</summary>
internal static class Fireworks
{
    public const float Seconds = 24;

    /// <summary>Metres right, up and ahead of the place.</summary>
    private static readonly Vector3[] fountains = [new(-3.4f, 0.1f, 5), new(3.4f, 0.1f, 5)];

    private static readonly Color[] colors = [Color.Hex(0xFFC23D), Color.Hex(0xFF5A4F), Color.Hex(0x58D68D), Color.Hex(0x5AA9FF)];

    public static void Build(SceneObject root)
    {
        root.Layer = Layers.Number(LayerNames.Waypoints);
        root.Add<BoxShape>(box => (box.IsVolume, box.Size, box.Centre) = (true, new Vector3(2.4f, 3, 2.4f), new Vector3(0, 1.5f, 0)));
        var speaker = root.Add<Speaker>();
        var home = new SceneObject("Fireworks", root.Transform).Transform;
        var rockets = AddEmpty("Rockets", home);
        for (int i = 0; i < colors.Length; i++)
            AddRocket(rockets.Transform, i);

        var ground = AddEmpty("Fountains", home);
        foreach (var place in fountains)
            AddFountain(ground.Transform, place);

        root.Add<FireworksTrigger>(trigger =>
        {
            (trigger.rootAnim, trigger.fireworksAnim1, trigger.fireworksAnim2, trigger.speaker) = (home, rockets, ground, speaker);
            trigger.fireworksSounds = [.. new[] { "fireworks_1", "fireworks_2" }.Select(name => Assets.Load<SoundClip>("Sounds/" + name)).OfType<SoundClip>()];
        });
    }

    /// <summary>Starts and ends all those below it.</summary>
    private static Particles AddEmpty(string name, Transform parent) =>
        new SceneObject(name, parent).Add<Particles>(effect => (effect.Loop, effect.Duration, effect.Rate, effect.Most) = (false, Seconds, 0, 1));

    private static void AddRocket(Transform parent, int number)
    {
        var rocket = new SceneObject("Rocket", parent);
        rocket.Add<Particles>(sparks =>
        {
            (sparks.Materials, sparks.Loop, sparks.Duration, sparks.Rate, sparks.Most) = (Signs.Sparks, false, Seconds, 0, 260);
            (sparks.Life, sparks.StartSize, sparks.Growth) = (new Spread(1.1f, 1.9f), new Spread(0.5f, 0.9f), 0.35f);
            (sparks.StartColor, sparks.EndColor) = (colors[number], colors[number].WithAlpha(0));
            (sparks.Speed, sparks.Angle, sparks.Weight) = (new Spread(7, 9), 180, 0.22f);
        });
        rocket.Add<Rocket>(made => made.number = number);
    }

    private static void AddFountain(Transform parent, Vector3 place)
    {
        var fountain = new SceneObject("Fountain", parent).Transform;
        fountain.LocalPosition = place;
        fountain.LocalAngles = new Vector3(-90, 0, 0); // upwards
        fountain.Object.Add<Particles>(sparks =>
        {
            (sparks.Materials, sparks.Loop, sparks.Duration, sparks.Rate, sparks.Most) = (Signs.Sparks, false, Seconds / 2, 90, 140);
            (sparks.Life, sparks.StartSize, sparks.Growth) = (new Spread(0.7f, 1.2f), new Spread(0.07f, 0.14f), 0.4f);
            (sparks.StartColor, sparks.EndColor) = (Color.Hex(0xFFE08A), Color.Hex(0xFF9A2E, 0));
            (sparks.Speed, sparks.Angle, sparks.Weight) = (new Spread(5, 7.5f), 14, 1);
        });
    }
}
