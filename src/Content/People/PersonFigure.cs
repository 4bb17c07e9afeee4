using Kerbline.Content.Matches;
using Kerbline.Content.People.Moves;
using Kerbline.Content.People.Shapes;
using Kerbline.Engine.Animation;
using Kerbline.Engine.Drawing;
using VirovovIror.Traffic;

namespace Kerbline.Content.People;

/// <summary>
/// Dresses somebody and moves him: his steps fit the ground that he covers, and he goes over from one thing to the next without
/// a jerk. Rests while nobody looks.
/// </summary>
internal sealed class PersonFigure : Behaviour, IPedestrianFigure
{
    /// <summary>m/s from which on he takes full steps.</summary>
    private const float FullSteps = 0.9f;

    /// <summary>Seconds in which he begins or ends to walk, and to do something else.</summary>
    private const float StepTime = 0.16f, ChangeTime = 0.22f;

    /// <summary>Metres.</summary>
    private const float SeatedGoneFrom = 65;

    /// <summary>
    /// Frames after which his pose is brought up to date though nobody looks: somebody may look in the next moment.
    /// </summary>
    private const int UnseenPause = 8;

    private readonly Matrix4x4[] sizes = new Matrix4x4[(int)Piece.Count];
    private JointedModel model = null!;
    private StatePlayer player = null!;
    private FallenBody? fallen;
    private PersonLook look = null!;
    private float size, steps, vigour, vigourChange, doing, doingChange, time;
    private int gesture;
    private bool hasUmbrella;

    /// <summary>His umbrella; while he carries it, what else he would hold. Null: he has none.</summary>
    private JointedPiece? folded;
    private Vector3 before;
    private Chance chance = null!; // from Created on

    /// <summary>Number in <see cref="PeopleCast.All"/>.</summary>
    public int Look { get; set; }

    /// <summary>On a chair, for as long as he is there.</summary>
    public bool Sits { get; set; }

    /// <summary>Decides size and colours. 0: chance does.</summary>
    public int Seed { get; set; }

    public void Fall(Vector3 velocity)
    {
        if (fallen != null)
            return;

        Show();
        fallen = new FallenBody(model, size, velocity);
    }

    public void StandUp()
    {
        fallen?.StandUp();
        fallen = null;
    }

    protected override void Created()
    {
        model = Object.Get<JointedModel>()!;
        player = Object.Get<StatePlayer>()!;
        look = PeopleCast.All[Look];
        chance = Seed != 0 ? new Chance(Seed) : SharedChance.For(Object);
        size = chance.Range(look.Height.X, look.Height.Y) / Skeleton.Height;
        time = chance.Range(0, 60f);
        steps = chance.Unit();
        Dress();
        var weather = new Chance((int)(1000 * time)); // a chance of his own: with the common one all streets would become others
        if (look.Held == null && !Sits && weather.Happens(0.75f))
            folded = Wardrobe.Open.Umbrella with { Tint = Color.Hex(weather.Pick<int>(umbrellas)) };

        Show();
    }

    protected override void Switched(bool on)
    {
        before = Transform.Position;
        HeedRain();
    }

    protected override void LateFrame()
    {
        if (fallen != null)
        {
            fallen.Follow();
            return;
        }

        var way = Transform.Position - before;
        before = Transform.Position;
        float gone = MathF.Sqrt(way.X * way.X + way.Z * way.Z);
        if (Clock.Delta > 0)
            Advance(gone, Clock.Delta);
        else if (gone > 0)
            Advance(Vector3.Dot(way, Transform.Forward), Clock.RealDelta); // time is wound back: he walks backwards
        else
            return;

        if (!model.IsSeen)
            HeedRain();
        if (model.IsSeen || (Clock.FrameCount + Look) % UnseenPause == 0)
            Show();
    }

    /// <summary>Opens or folds his umbrella, when nobody looks.</summary>
    private void HeedRain()
    {
        if (folded is not { } other || hasUmbrella == (Scenes.Active.Surroundings is { Rain: > 0 }))
            return;

        (model.Pieces[(int)Piece.Held], folded) = (other, model.Pieces[(int)Piece.Held]);
        hasUmbrella = !hasUmbrella;
    }

    /// <param name="way">Metres gone in this frame.</param>
    private void Advance(float way, float delta)
    {
        time += delta;
        steps += way / (Gait.Stride * size * look.Step);
        steps -= MathF.Floor(steps);
        vigour = Maths.Follow(vigour, MathF.Min(MathF.Abs(way) / delta / size / FullSteps, 1), ref vigourChange, StepTime, delta);
        int wished = player.State;
        doing = Maths.Follow(doing, wished == gesture ? 1 : 0, ref doingChange, ChangeTime, delta);
        if (wished != gesture && doing < 0.05f)
            gesture = wished;
    }

    private void Show()
    {
        var pose = Sits ? Gestures.Sit(time) : Gestures.Stand(time);
        if (vigour > 0.01f)
            pose = Pose.Mix(pose, Gait.At(steps, (0.5f + 0.5f * vigour) * look.Step), vigour);

        if (doing > 0.01f)
            AddGesture(ref pose);

        if (hasUmbrella)
            pose.Right = Gestures.Carry(pose.Right);
        if (look.Stoop > 0)
            (pose.Trunk, pose.Head) = (pose.Trunk + new Vector3(look.Stoop, 0, 0),
                pose.Head - new Vector3(look.Stoop * 0.7f, 0, 0));

        Skeleton.Place(pose, model.Poses);
        PlaceClothes(pose);
        for (int i = 0; i < sizes.Length; i++)
            model.Poses[i] = sizes[i] * model.Poses[i] * size;

        for (int i = 0; i < sizes.Length; i++)
            model.Poses[i].M44 = 1;

        model.Changed();
    }

    private void AddGesture(ref Pose pose)
    {
        float since = player.StateTime;
        if (gesture == Habits.Phone && !hasUmbrella)
            pose = Pose.Mix(pose, Gestures.Phone(time), doing);
        else if (gesture == Habits.LookAway || gesture == Habits.Phone)
            pose = Pose.Mix(pose, Gestures.LookAway(since * 4 % 4), doing);
        else if (gesture == Habits.Fear)
            pose = Pose.Mix(pose, Gestures.Fear(time), doing);
    }

    private void PlaceClothes(in Pose pose)
    {
        var places = model.Poses;
        places[(int)Piece.Hair] = places[(int)Piece.Head];
        places[(int)Piece.Pack] = places[(int)Piece.Trunk];

        // A skirt goes with the legs and widens with the step.
        float apart = MathF.Abs(pose.LeftLeg.Forward - pose.RightLeg.Forward) / 60;
        float lean = (pose.LeftLeg.Forward + pose.RightLeg.Forward) / 2;
        places[(int)Piece.Skirt] = Matrix4x4.CreateScale(1, 1, 1 + 0.7f * apart) *
            Matrix4x4.CreateRotationX(-lean * 0.4f * MathF.PI / 180) * places[(int)Piece.Hips];

        var hand = places[(int)Piece.RightHand];
        if (hasUmbrella || look.Held != null)
        {
            // Hangs or stands upright, wherever the hand goes.
            var grip = Vector3.Transform(new Vector3(0, -0.065f, 0.01f), hand);
            places[(int)Piece.Held] = (hasUmbrella ? overHead : Matrix4x4.Identity) * Matrix4x4.CreateTranslation(grip);
        }
        else
        {
            bool isOut = gesture == Habits.Phone && doing > 0.3f;
            places[(int)Piece.Held] = isOut ? Matrix4x4.CreateTranslation(0, -0.10f, 0.025f) * hand : default;
        }
    }

    private void Dress()
    {
        model.Material = Cloth.Value;
        model.Count = (int)Piece.Count;
        model.Room = new Bounds(new Vector3(0, size * 0.95f, 0), new Vector3(1.1f, 1.9f, 1.1f) * size);
        Array.Fill(sizes, Matrix4x4.Identity);
        var wear = Wardrobe.Open;
        var (skinColor, hairColors) = chance.Pick<(int, int[])>(skins);
        Color top = Pick(look.Tops), legs = Pick(look.Legs), skin = Color.Hex(skinColor), shoes = Pick(shoeColors);
        var hair = Pick(look.HairColors.Length > 0 ? look.HairColors : hairColors);
        Wear(Piece.Trunk, look.Trunk(wear), top, look.Girth);
        Wear(Piece.Hips, wear.Hips, look.Skirt == null ? legs : top, look.Girth);
        Wear(Piece.Head, wear.Head, skin, look.HeadSize, look.HeadSize);
        var onHead = chance.Pick<Func<Wardrobe, JointedPiece>>(look.Hair)(wear);
        bool isHat = onHead.Mesh == wear.WoolHat.Mesh || onHead.Mesh == wear.Hat.Mesh;
        Wear(Piece.Hair, onHead, isHat ? Pick(look.Legs) : hair, look.HeadSize, look.HeadSize);
        for (var arm = Piece.LeftUpperArm; arm <= Piece.RightUpperArm; arm += 3)
        {
            Wear(arm, wear.UpperArm, top, look.Girth);
            Wear(arm + 1, wear.Forearm, top, look.Girth);
            Wear(arm + 2, wear.Hand, skin);
        }

        for (var leg = Piece.LeftThigh; leg <= Piece.RightThigh; leg += 3)
        {
            Wear(leg, wear.Thigh, legs, look.LegGirth);
            Wear(leg + 1, wear.Shin, legs, look.LegGirth);
            Wear(leg + 2, wear.Shoe, shoes);
        }

        if (look.Skirt != null)
            Wear(Piece.Skirt, look.Skirt(wear), top, look.Girth);
        if (look.Pack != null)
            Wear(Piece.Pack, look.Pack(wear), Pick(look.PackColors));
        Wear(Piece.Held, look.Held?.Invoke(wear) ?? wear.Phone, Pick(look.PackColors.Length > 0 ? look.PackColors : shoeColors));
    }

    private void Wear(Piece piece, JointedPiece shape, Color tint, float girth = 1, float length = 1)
    {
        // Who sits is small and below a sunshade: far away he is not drawn, and his shadow is that on the ground.
        model.Pieces[(int)piece] = shape with { Tint = tint, Levels = Sits ? [.. shape.Levels, new(SeatedGoneFrom, null)] : shape.Levels };
        sizes[(int)piece] = Matrix4x4.CreateScale(girth, length, girth);
    }

    /// <summary>An umbrella leans from the hand over the head.</summary>
    private static readonly Matrix4x4 overHead = Matrix4x4.CreateRotationX(0.05f) * Matrix4x4.CreateRotationZ(0.2f);

    private Color Pick(int[] colors) => Color.Hex(chance.Pick<int>(colors));

    private static readonly int[] fairHair = [0x4F3A2E, 0x7A573D, 0x9C7048, 0xCBA76F, 0x3A2E2A];

    private static readonly int[] darkHair = [0x332B29, 0x463630, 0x2B2829];

    private static readonly (int Skin, int[] Hair)[] skins =
    [
        (0xF2D2BB, fairHair), (0xEBC4A8, fairHair), (0xE6BCA0, fairHair), (0xD6A585, darkHair), (0xB08064, darkHair),
        (0x85604C, darkHair)
    ];

    private static readonly int[] shoeColors = [0x3B3230, 0x5A4234, 0xD8D5CC, 0x35394A];

    private static readonly int[] umbrellas = [0x2F3E5C, 0xA8413B, 0x3F6F5B, 0xD0A03E, 0x3A3A40, 0x6C4B73];

    private static readonly PerRun<Material> Cloth = new(() => new Material(Shading.Solid));
}
