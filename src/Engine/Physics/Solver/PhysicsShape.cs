using Jitter2.Collision.Shapes;
using Jitter2.LinearMath;

namespace Kerbline.Engine.Physics;

/// <summary>A collider inside the physical world: a form at its place in a body, solid or a volume.</summary>
internal sealed class PhysicsShape
{
    private RigidBodyShape[] pieces = [];
    private ulong firstId;
    private Vector3 place;
    private Quaternion turn;

    /// <param name="place">Of the collider's origin, in the axes of the body.</param>
    public PhysicsShape(PhysicsBody body, ShapeForm form, Vector3 place, Quaternion turn, bool isVolume)
    {
        Body = body;
        IsVolume = isVolume;
        this.place = place;
        this.turn = turn;
        Take(form);
    }

    public PhysicsBody Body { get; }

    public ShapeForm Form { get; private set; } = null!;

    public bool IsVolume { get; }

    /// <summary>The component it stands for; null only where there are no scene objects.</summary>
    public Collider? Owner { get; init; }

    public int Layer { get; set; }

    /// <summary>Share of the load; plain scenery has none of its own.</summary>
    public float Friction { get; set; } = 0.6f;

    public float Bounce { get; set; }

    /// <summary>Number within its world, by order of coming.</summary>
    public int Id { get; set; }

    /// <summary>False once it was taken out of the world.</summary>
    public bool IsInWorld { get; set; }

    /// <summary>For <see cref="Caster"/>: the last question that found it, and its place among the answers.</summary>
    public (int Question, int Index) Found { get; set; }

    /// <summary>One, or the triangles of a mesh.</summary>
    public ReadOnlySpan<RigidBodyShape> Pieces => pieces;

    public IEnumerable<RigidBodyShape> AllPieces => pieces;

    /// <summary>The only piece of a form without dents; null for a mesh.</summary>
    public ConvexPiece? Convex => pieces.Length == 1 ? pieces[0] as ConvexPiece : null;

    /// <summary>Whether the library's number of a shape means a piece of this collider.</summary>
    public bool Has(ulong shapeId) => shapeId - firstId < (ulong)pieces.Length;

    public bool IsNewIn(int question) => Found.Question != question;

    /// <summary>Gets another form; only while the world does not hold it.</summary>
    public void Take(ShapeForm form)
    {
        Form = form;
        if (form is MeshForm mesh)
        {
            pieces = new RigidBodyShape[mesh.Triangles.Indices.Length];
            for (int i = 0; i < pieces.Length; i++)
                pieces[i] = new SceneryTriangle(this, mesh.Triangles, i);
        }
        else
        {
            pieces = [new ConvexPiece(this, ((ConvexForm)form).Make(), JVector.Zero, JMatrix.Identity)];
            PutPiece();
        }

        firstId = pieces.Length > 0 ? pieces[0].ShapeId : 0;
    }

    /// <summary>Puts it elsewhere in the body. False when it was there already. Meshes stay where the body is.</summary>
    public bool Move(Vector3 place, Quaternion turn)
    {
        if (place == this.place && turn == this.turn)
            return false;

        this.place = place;
        this.turn = turn;
        PutPiece();
        return true;
    }

    /// <summary>Measures its place anew from the body's mass centre, or, for a volume, from the middle of the world.</summary>
    public void PutPiece()
    {
        if (Convex is not { } piece)
            return;

        var centre = place + Vector3.Transform(Form.Centre, turn);
        var rotation = turn * Form.Turn;
        if (IsVolume)
        {
            centre = Body.Position + Vector3.Transform(centre, Body.Rotation);
            rotation = Body.Rotation * rotation;
        }
        else
        {
            centre -= Body.CentreOfMass;
        }

        piece.Translation = centre.ToLibrary();
        piece.Transformation = JMatrix.CreateFromQuaternion(rotation.ToLibrary());
    }
}
