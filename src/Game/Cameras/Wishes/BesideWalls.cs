namespace VirovovIror.Cameras;

/// <summary>
/// From above the camera stands off from a high wall right beside the vehicle, which would fill half the picture. Between two walls it keeps to
/// the middle.
/// </summary>
internal sealed class BesideWalls(CameraRoom room)
{
    private float change;

    /// <summary>Metres to the right.</summary>
    public float Aside { get; private set; }

    public void Look() => Aside = Maths.Follow(Aside, CameraRoom.IsAbove ? FindWay() : 0, ref change, 1.5f, Clock.Delta);

    /// <summary>Looks from some places on the way up to the camera, so that a corner which he passes moves it step by step.</summary>
    private float FindWay()
    {
        const float farthest = 14, most = 6; // metres
        const int places = 4;
        var rig = room.Rig;
        var rotation = rig.GetTargetRotation();
        var back = -Vector3.Transform(Vector3.UnitZ, rotation) * room.Distance;
        var right = Vector3.Transform(Vector3.UnitX, rotation);
        float aside = 0;
        for (int i = 1; i <= places; i++)
        {
            var from = rig.targetPosition + back * i / (places + 1);
            aside += (room.Free(from, right, farthest) - room.Free(from, -right, farthest)) / 2;
        }

        return Math.Clamp(aside / places, -most, most);
    }
}
