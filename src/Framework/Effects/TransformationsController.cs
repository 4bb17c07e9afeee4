using Kerbline.Engine.Interface;

namespace Velmorin.Effects.Internal;

/// <summary>
/// Adds up what several effects do to the place, turn and size of one object, on top of its rest pose, and writes the result once
/// a frame. Whoever else moves the object moves its rest position.
/// </summary>
public sealed class TransformationsController : Behaviour
{
    private const int noId = -1;

    [Copied] private readonly Shares<Vector3> positions = new();
    [Copied] private readonly Shares<Vector3> scales = new();
    [Copied] private readonly Shares<Quaternion> rotations = new();
    [Copied] private int nextId = 1;
    [Copied] private int absoluteScaleId = noId;
    [Copied] private Vector3 absoluteScale;
    [Copied] private Vector3 lastAssignedPosition;
    private bool positionDirty;
    private bool rotationDirty;
    private bool scaleDirty;

    /// <summary>Rest position in the world.</summary>
    public Vector3 DefaultPosition { get; set; }

    /// <summary>Rest position as <see cref="LocalPosition"/> counts it.</summary>
    public Vector3 DefaultLocalPosition { get; set; }

    /// <summary>In the parent's axes.</summary>
    public Quaternion DefaultRotation { get; set; }

    public Vector3 DefaultScale { get; set; }

    /// <summary>Null: no part of the interface.</summary>
    public Area? RectTransform { get; set; }

    public bool IsRectTransform => RectTransform != null;

    /// <summary>Of an area: its place seen from the anchors.</summary>
    [Copied(false)]
    public Vector3 LocalPosition
    {
        get => RectTransform == null
            ? Transform.LocalPosition
            : new Vector3(RectTransform.Position, Transform.LocalPosition.Z);
        set
        {
            if (RectTransform == null)
            {
                Transform.LocalPosition = value;
                return;
            }

            if (Transform.LocalPosition.Z != value.Z)
                Transform.LocalPosition = Transform.LocalPosition with { Z = value.Z };

            RectTransform.Position = new Vector2(value.X, value.Y);
        }
    }

    /// <summary>All turns together.</summary>
    public Quaternion DeltaRotation
    {
        get
        {
            var delta = Quaternion.Identity;
            foreach (var (_, rotation) in rotations)
                delta *= rotation;

            return delta;
        }
    }

    public void Initialize()
    {
        RectTransform = Object.Get<Area>();
        FullRecache();
    }

    /// <summary>The object rests as it is now.</summary>
    public void FullRecache()
    {
        RecachePosition();
        RecachceRotation();
        RecacheScale();
    }

    public void RecachePosition()
    {
        DefaultLocalPosition = lastAssignedPosition = LocalPosition;
        DefaultPosition = Transform.Position;
    }

    public void RecachceRotation() => DefaultRotation = Transform.LocalRotation;

    public void RecacheScale() => DefaultScale = Transform.LocalScale;

    /// <summary>A number for the effector's shares.</summary>
    public int Register(TransformEffector effector)
    {
        if (!positions.Contains(effector.TransformationId))
            return ++nextId;

        Log.Error("The transform effect is already registered. This may be a bug");
        return effector.TransformationId;
    }

    /// <summary>Drops all its shares.</summary>
    public void Unregister(TransformEffector effector)
    {
        positionDirty |= positions.Remove(effector.TransformationId);
        scaleDirty |= scales.Remove(effector.TransformationId);
        rotationDirty |= rotations.Remove(effector.TransformationId);
    }

    /// <summary>Way from the rest position.</summary>
    public void UpdatePosition(int id, Vector3 delta)
    {
        positions.Set(id, delta);
        positionDirty = true;
    }

    public void UpdateRelativeScale(int id, Vector3 factor)
    {
        scales.Set(id, factor);
        scaleDirty = true;
    }

    public void UpdateRotation(int id, Quaternion rotation)
    {
        rotations.Set(id, rotation);
        rotationDirty = true;
    }

    /// <summary>Takes the place of the rest scale from now on; only the last one counts.</summary>
    public void SetAbsoluteScale(int id, Vector3 scale)
    {
        absoluteScaleId = id;
        absoluteScale = scale;
        scaleDirty = true;
    }

    /// <summary>Writes what has changed; done by itself at the end of each frame.</summary>
    public void ApplyTransform()
    {
        if (positionDirty)
        {
            var position = DefaultLocalPosition;
            foreach (var (_, delta) in positions)
                position += delta;

            LocalPosition = position;
            lastAssignedPosition = LocalPosition;
        }

        if (scaleDirty)
        {
            var scale = absoluteScaleId == noId ? DefaultScale : absoluteScale;
            foreach (var (_, factor) in scales)
                scale *= factor;

            Transform.LocalScale = scale;
        }

        if (rotationDirty)
            Transform.LocalRotation = DefaultRotation * DeltaRotation;

        positionDirty = scaleDirty = rotationDirty = false;
    }

    /// <summary>Takes the object in its rest pose to another parent; effects go on there.</summary>
    public void Reparent(Transform newParent)
    {
        LocalPosition = DefaultLocalPosition;
        Transform.LocalRotation = DefaultRotation;
        Transform.SetParent(newParent);
        FullRecache();
        positionDirty = rotationDirty = true;
        ApplyTransform();
    }

    /// <summary>On each axis.</summary>
    public static bool IsNear(Vector3 a, Vector3 b, float distance)
    {
        var way = Vector3.Abs(a - b);
        return way.X < distance && way.Y < distance && way.Z < distance;
    }

    protected override void LateFrame()
    {
        const float noticed = 0.05f; // smaller moves by others are overwritten

        if (!IsNear(lastAssignedPosition, LocalPosition, noticed))
            RecachePosition();

        ApplyTransform();
    }
}
