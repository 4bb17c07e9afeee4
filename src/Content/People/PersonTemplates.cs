using Kerbline.Content.People.Moves;
using Kerbline.Engine.Animation;
using Kerbline.Engine.Drawing;
using Kerbline.Engine.Physics;
using VirovovIror;
using VirovovIror.Traffic;

namespace Kerbline.Content.People;

/// <summary>Builds the people in the streets: a body that cars see and feel, a will of his own, and his figure.</summary>
internal static class PersonTemplates
{
    private const float Radius = 0.27f;

    public static void Register()
    {
        for (int i = 0; i < PeopleCast.All.Count; i++)
        {
            int number = i;
            Assets.RegisterTemplate(PathOf(PeopleCast.All[i]), root => Build(root, number));
        }
    }

    public static string PathOf(PersonLook look) => $"Prefabs/People/{look.Name}";

    public static void Build(SceneObject root, int number)
    {
        var look = PeopleCast.All[number];
        root.Layer = Math.Max(Layers.Number(LayerNames.Pedestrian), Layers.Default);
        // Cars see the solid one but drive through it; the volume tells when they do. It does not reach down to the ground.
        root.Add<Body>(body => (body.Mass, body.IsKinematic, body.Touches) = (70, true, false));
        AddRod(root, look.Height.X, isVolume: false);
        AddRod(root, look.Height.X, isVolume: true);
        root.Add<PedestrianBehaviour>(person =>
        {
            person.maxMoveSpeed = look.Speed;
            person.detectionLayers = Layers.Of(LayerNames.Vehicle, LayerNames.Traffic);
            person.playerCrashLayer = Layers.Of(LayerNames.Vehicle);
            person.otherCrashLayer = Layers.Of(LayerNames.Traffic);
        });
        AddFigure(root, number);
    }

    /// <summary>What is seen, without a will of its own.</summary>
    /// <param name="prepare">Called before he dresses.</param>
    public static PersonFigure AddFigure(SceneObject root, int number, Action<PersonFigure>? prepare = null)
    {
        root.Add<JointedModel>();
        root.Add<SoftShadow>(shadow => (shadow.Size, shadow.Edge, shadow.Darkness) = (new Vector2(0.28f, 0.26f), 0.32f, 0.6f));
        root.Add<StatePlayer>(player => player.Graph = Habits.Graph);
        return root.Add<PersonFigure>(figure =>
        {
            figure.Look = number;
            prepare?.Invoke(figure);
        });
    }

    private static void AddRod(SceneObject root, float height, bool isVolume)
    {
        const float clear = 0.3f; // metres above the ground
        root.Add<CapsuleShape>(rod =>
        {
            (rod.Radius, rod.Length, rod.IsVolume) = (Radius, height - clear, isVolume);
            rod.Centre = new Vector3(0, (height + clear) / 2, 0);
        });
    }
}
