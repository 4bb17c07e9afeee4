using GameStateRecording;
using Kerbline.Engine.Drawing;

namespace VirovovIror.Vehicles;

/// <summary>
/// The newest tyre marks of a car on the ground, all its wheels together: the oldest go when there are too many. Its object
/// stands still at the origin, not below the car.
/// </summary>
public class Skidmarks : Behaviour
{
    /// <summary>One piece of a mark. It is joined to the piece before it in its strip.</summary>
    private struct MarkSection
    {
        public Vector3 pos;
        public Vector3 normal;
        public Vector3 posl;
        public Vector3 posr;
        public float intensity;

        /// <summary>Of the level.</summary>
        public float time;

        /// <summary>-1: a strip begins here.</summary>
        public int lastIndex;
    }

    public int maxMarks = 1024;

    /// <summary>What wheels throw up where the ground is loose.</summary>
    public Particles? spray;

    /// <summary>Metres, as <see cref="minDistance"/>; each wheel sets its own before it adds.</summary>
    public float markWidth = 0.275f;
    public float groundOffset = 0.02f;
    public bool useMinDistance = true;
    public float minDistance = 0.1f;

    private MarkSection[] sections = [];
    private Mesh? mesh;
    private Model model = null!; // from Created on
    private int numMarks;

    // Number of the first piece that is still kept, and of the one after the last: beyond those that are seen while time is wound back.
    private int oldest, newest;
    private bool updated;

    /// <summary>Number of pieces laid so far, those that are gone included.</summary>
    public int Count => numMarks;

    /// <param name="pos">On the ground.</param>
    /// <param name="intensity">0 to 1; nothing happens below 0.</param>
    /// <param name="lastIndex">The answer to this wheel's last call, -1 for a new strip.</param>
    /// <returns>The piece that ends the strip now; -1: none.</returns>
    public int AddSkidMark(Vector3 pos, Vector3 normal, float intensity, int lastIndex)
    {
        if (intensity < 0 || sections.Length == 0)
            return -1;

        var place = pos + normal * groundOffset;
        bool goesOn = lastIndex >= oldest && lastIndex > numMarks - maxMarks && lastIndex < numMarks;
        ref var last = ref sections[goesOn ? lastIndex % maxMarks : 0];
        if (goesOn && useMinDistance && Vector3.DistanceSquared(place, last.pos) < minDistance * minDistance)
            return lastIndex;

        ref var mark = ref sections[numMarks % maxMarks];
        (mark.intensity, mark.time) = (MathF.Min(intensity, 1), Now);
        (mark.pos, mark.normal, mark.lastIndex) = (place, normal, goesOn ? lastIndex : -1);
        (mark.posl, mark.posr) = (place, place);
        if (goesOn)
        {
            var side = Maths.Normalized(Vector3.Cross(place - last.pos, normal)) * (markWidth / 2);
            (mark.posl, mark.posr) = (place + side, place - side);
            if (last.lastIndex == -1)
                (last.posl, last.posr) = (last.pos + side, last.pos - side);
        }

        updated = true;
        newest = numMarks + 1;
        oldest = Math.Max(oldest, newest - maxMarks);
        return numMarks++;
    }

    public int AddSkidMark(Vector3 pos, float intensity, int lastIndex) => AddSkidMark(pos, Vector3.UnitY, intensity, lastIndex);

    /// <summary>Wipes the road clean.</summary>
    public void Clear()
    {
        numMarks = oldest = newest = 0;
        updated = true;
    }

    protected override void Created()
    {
        sections = new MarkSection[maxMarks];
        mesh = Mesh.CreateLive("Skid marks", 4 * maxMarks, 6 * maxMarks);
        model = Object.GetOrAdd<Model>();
        model.Mesh = mesh;
        model.CastsShadow = false;
        model.Material ??= new Material(Shading.Flat)
        {
            Name = "Rubber",
            Order = Material.Blended,
            Color = new Color(0.05f, 0.05f, 0.055f, 0.75f)
        };
    }

    protected override void Frame()
    {
        bool isRewinding = GameStateRecorder.Instance is { IsRewinding: true };
        if (isRewinding || newest != numMarks)
            GoTo(Now);

        if (!isRewinding)
            newest = numMarks; // what was taken back never happened

        if (!updated || mesh == null)
            return;

        updated = false;
        Transform.Place(Vector3.Zero, Quaternion.Identity); // marks stay where they are, wherever the vehicle was put down
        var vertices = mesh.EditVertices();
        var indices = mesh.EditIndices();
        int quads = 0;
        for (int i = oldest; i < numMarks; i++)
        {
            ref var mark = ref sections[i % maxMarks];
            if (mark.lastIndex < oldest)
                continue;

            ref var last = ref sections[mark.lastIndex % maxMarks];
            int corner = 4 * quads;
            vertices[corner] = Corner(last.posl, last.normal, last.intensity, new Vector2(0, 0));
            vertices[corner + 1] = Corner(last.posr, last.normal, last.intensity, new Vector2(1, 0));
            vertices[corner + 2] = Corner(mark.posl, mark.normal, mark.intensity, new Vector2(0, 1));
            vertices[corner + 3] = Corner(mark.posr, mark.normal, mark.intensity, new Vector2(1, 1));
            ReadOnlySpan<int> order = [0, 2, 1, 1, 2, 3];
            for (int j = 0; j < order.Length; j++)
                indices[6 * quads + j] = corner + order[j];

            quads++;
        }

        mesh.Changed(4 * quads, 6 * quads);
        model.Mesh = mesh; // so that the model measures it again
    }

    private static float Now => GameManager.Instance?.ElapsedTime ?? 0;

    /// <summary>A drive that was wound back has left no marks.</summary>
    private void GoTo(float time)
    {
        int count = numMarks;
        while (count > oldest && sections[(count - 1) % maxMarks].time > time)
            count--;

        while (count < newest && sections[count % maxMarks].time <= time)
            count++;

        updated |= count != numMarks;
        numMarks = count;
    }

    private static Vertex Corner(Vector3 place, Vector3 normal, float intensity, Vector2 picture) =>
        new(place, normal, new Finish(Color.White)) { Place = picture, Daylight = intensity };
}
