using VirovovIror.Cameras;
using VirovovIror.Levels;
using VirovovIror.Vehicles;

namespace Kerbline.Content.Vehicles.Driving;

/// <summary>How each vehicle is steered and seen; the level reads it as a document.</summary>
internal static class SettingsDocuments
{
    public static VehicleSettingsData Make(DriveFigures figures, VehicleModel model)
    {
        float length = LengthOf(model), height = MathF.Max(model.Bounds.Max.Y, model.Trailer?.Bounds.Max.Y ?? 0);
        return new VehicleSettingsData
        {
            SteeringSettings = new VehicleSteeringSettings { ManualReverse = false },
            CameraSettings = new CarCameraSettings
            {
                UseMirrors = true,
                UseMiddleMirror = model.Cabin!.Mirrors.Any(mirror => mirror.Side == MirrorSide.Inside),
                CabCameraPlacement = CabinOf(model.Cabin, figures.Voice.IsHeavy ? 11 : 4),
                OutsideCameraPositions = Places(length, height, model.Trailer != null),
                OutsideMinDistance = 3 + length / 2,
                OutsideMaxDistance = 20 + 3.2f * length
            }
        };
    }

    private static OutsideCameraSetting[] Places(float length, float height, bool hasTrailer)
    {
        // A trailer reaches back towards the camera, so it stands further off and higher. The higher a vehicle, the more steeply it is seen:
        // from lower down it would hide its own front, and what that comes near.
        const float van = 2.2f, lorry = 3.2f; // metres high
        float high = Maths.Share(van, lorry, height);
        float distance = hasTrailer ? Maths.Lerp(1, 1.1f, high) * (5 + 1.45f * length) : Maths.Lerp(1, 1.2f, high) * (3 + 1.3f * length);
        float pitch = hasTrailer ? Maths.Lerp(22, 30, high) : Maths.Lerp(18, 34, high);

        // Backwards one looks down on the vehicle and on its place; a trailer is set up for it from far off.
        float above = 13 + (hasTrailer ? 3.2f : 2) * length;
        var seen = hasTrailer ? CameraTarget.Trailer : CameraTarget.SensorCenter;
        return
        [
            Place(RelativeCameraPosition.Back, 0, distance, pitch),
            Place(RelativeCameraPosition.Front, 0, above, pitch: 62, seen),
            Place(RelativeCameraPosition.Left, 90, distance),
            Place(RelativeCameraPosition.Right, -90, distance),
            Place(RelativeCameraPosition.Center, 0, distance + 8, pitch: 90),
            Place(RelativeCameraPosition.Free, 0, distance + 1, pitch: 25),
            Place(RelativeCameraPosition.Bonnet, 0, distance, target: CameraTarget.SensorBonnet)
        ];
    }

    private static OutsideCameraSetting Place(
        RelativeCameraPosition position,
        float yaw,
        float distance,
        float pitch = 18,
        CameraTarget target = CameraTarget.SensorCenter) => new()
        {
            RelativePosition = position,
            YawAngle = yaw,
            Distance = distance,
            PitchAngle = pitch,
            Target = target
        };

    private static CabCameraPlacement CabinOf(CabinModel cabin, float down)
    {
        var placement = new CabCameraPlacement { CabSensorOffset = new TransformValue(cabin.Eyes, new Vector3(down, 4, 0)) };
        foreach (var mirror in cabin.Mirrors)
        {
            var view = new TransformValue(mirror.Place, Maths.ToAngles(mirror.Rotation));
            if (mirror.Side == MirrorSide.Inside)
                placement.MirrorPlacementMiddle = new TransformValue(mirror.Place, new Vector3(2, 180, 0));
            else if (mirror.Side == MirrorSide.Left)
                placement.MirrorPlacementLeft = view;
            else
                placement.MirrorPlacement = view;
        }

        return placement;
    }

    private static float LengthOf(VehicleModel model)
    {
        float length = model.Bounds.Size.Z;
        return model is { Trailer: { } trailer, Coupling: { } ball }
            ? model.Bounds.Max.Z - (ball.Z - trailer.Coupling!.Value.Z + trailer.Bounds.Min.Z)
            : length;
    }
}
