namespace Kerbline.Engine.Animation;

/// <summary>An object whose place, turn or size a motion writes. What has no track stays as it is.</summary>
internal sealed class MovedPart(Transform place)
{
    private readonly Curve?[] curves = new Curve?[9];
    private Vector3 angles = place.LocalAngles;
    private Vector3 oldPosition, oldScale;
    private Quaternion oldRotation = Quaternion.Identity;

    public Transform Place => place;

    public void Add(Track track) => curves[(int)track.Kind] = track.Curve;

    public void Begin()
    {
        (oldPosition, oldRotation, oldScale) = (place.LocalPosition, place.LocalRotation, place.LocalScale);
        angles = place.LocalAngles;
    }

    public void Write(float time, float weight)
    {
        if (!place.IsAlive)
            return;

        if (Changes(TrackKind.PositionX))
        {
            var position = At(TrackKind.PositionX, time, place.LocalPosition);
            place.LocalPosition = weight < 1 ? Vector3.Lerp(oldPosition, position, weight) : position;
        }

        if (Changes(TrackKind.Pitch))
        {
            var rotation = Maths.FromAngles(At(TrackKind.Pitch, time, angles));
            place.LocalRotation = weight < 1 ? Quaternion.Slerp(oldRotation, rotation, weight) : rotation;
        }

        if (Changes(TrackKind.ScaleX))
        {
            var scale = At(TrackKind.ScaleX, time, place.LocalScale);
            place.LocalScale = weight < 1 ? Vector3.Lerp(oldScale, scale, weight) : scale;
        }
    }

    private bool Changes(TrackKind first) =>
        curves[(int)first] != null || curves[(int)first + 1] != null || curves[(int)first + 2] != null;

    private Vector3 At(TrackKind first, float time, Vector3 present) => new(
        curves[(int)first]?.At(time) ?? present.X,
        curves[(int)first + 1]?.At(time) ?? present.Y,
        curves[(int)first + 2]?.At(time) ?? present.Z);
}
