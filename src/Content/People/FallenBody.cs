using Kerbline.Content.People.Moves;
using Kerbline.Engine.Drawing;
using Kerbline.Engine.Physics;

namespace Kerbline.Content.People;

/// <summary>
/// Somebody who falls and lies: limbs with weight take over from his last pose and carry the pieces of his figure.
/// </summary>
internal sealed class FallenBody
{
    /// <summary>Kilograms of somebody of usual height.</summary>
    private const float TrunkMass = 34, HeadMass = 5, UpperArmMass = 2.2f, ForearmMass = 1.8f, ThighMass = 8, ShinMass = 4.5f;

    private readonly JointedModel model;
    private readonly Ragdoll ragdoll;
    private readonly Bounds room;
    private readonly List<Limb> limbs = [];

    /// <summary>Of each piece: its limb, and its place on it.</summary>
    private readonly (Transform Limb, Matrix4x4 Place)[] carried = new (Transform, Matrix4x4)[(int)Piece.Count];

    public FallenBody(JointedModel model, float size, Vector3 velocity)
    {
        (this.model, room) = (model, model.Room);
        var trunk = Add(Piece.Hips, null, 0.5f, 0.14f, TrunkMass);
        Carry(trunk, Piece.Trunk, Piece.Skirt, Piece.Pack, Piece.Held);
        Carry(Add(Piece.Head, trunk, 0.28f, 0.09f, HeadMass), Piece.Hair);
        for (var arm = Piece.LeftUpperArm; arm <= Piece.RightUpperArm; arm += 3)
        {
            var upper = Add(arm, trunk, -Skeleton.UpperArm, 0.05f, UpperArmMass);
            Carry(Add(arm + 1, upper, -0.33f, 0.04f, ForearmMass, -130), arm + 2);
        }

        for (var leg = Piece.LeftThigh; leg <= Piece.RightThigh; leg += 3)
            Carry(Add(leg + 1, Add(leg, trunk, -Skeleton.Thigh, 0.075f, ThighMass), -0.46f, 0.055f, ShinMass, 130), leg + 2);

        ragdoll = model.Object.Add<Ragdoll>(made => made.Limbs = limbs);
        ragdoll.IsLimp = true;
        foreach (var limb in limbs)
        {
            // A bumper takes the legs away; the head comes after.
            float height = (limb.Part.Position.Y - model.Transform.Position.Y) / (Skeleton.Height * size);
            limb.Part.Object.Get<Body>()!.Velocity = velocity * (1.3f - 0.9f * height);
        }

        Transform Add(Piece piece, Transform? above, float length, float radius, float mass, float bend = 0)
        {
            var pose = model.Poses[(int)piece];
            Matrix4x4.Decompose(pose, out _, out var turn, out var place);
            var part = new SceneObject(piece.ToString(), above ?? model.Transform) { Layer = model.Object.Layer }.Transform;
            part.Place(model.Transform.PointToWorld(place), model.Transform.Rotation * turn);
            limbs.Add(new Limb(part, above, length * size, radius * size, mass * size * size * size, bend != 0, bend));
            Carry(part, piece);
            return part;
        }
    }

    /// <summary>Draws the figure where its limbs are.</summary>
    public void Follow()
    {
        var toModel = model.Transform.ToLocal;
        for (int i = 0; i < carried.Length; i++)
            model.Poses[i] = carried[i].Place * carried[i].Limb.ToWorld * toModel;

        model.Room = new Bounds(model.Transform.PointToLocal(limbs[0].Part.Position), new Vector3(2.2f));
        model.Changed();
    }

    public void StandUp()
    {
        ragdoll.IsLimp = false;
        World.DestroyNow(ragdoll);
        World.DestroyNow(limbs[0].Part.Object);
        model.Room = room;
    }

    private void Carry(Transform limb, params ReadOnlySpan<Piece> pieces)
    {
        foreach (var piece in pieces)
            carried[(int)piece] = (limb, model.Poses[(int)piece] * model.Transform.ToWorld * limb.ToLocal);
    }
}
