using VirovovIror.Gameplay;
using VirovovIror.Vehicles;

namespace VirovovIror.Controls;

/// <summary>
/// Backwards a trailer folds by itself, faster than two keys can steer against it. So while neither is pressed, the wheels follow its tail
/// until it is straight behind the vehicle again.
/// </summary>
internal sealed class TrailerLead
{
    /// <summary>How much more the wheels turn than the trailer is folded. Below 0.7 it would fold on.</summary>
    private const float Firmness = 1.5f;
    private const float Rolls = 0.1f; // m/s

    /// <summary>Share of full lock; 0 without a trailer, and whenever the vehicle does not roll backwards.</summary>
    public float Now
    {
        get
        {
            if (GameManager.Instance?.Vehicle.Alive() is not Car car || car.DrivingDirection > -Rolls || car.Trailers is not [var trailer])
                return 0;

            float fold = (trailer.Transform.Angles.Y - car.Transform.Angles.Y) * MathF.PI / 180;
            float angle = MathF.Atan(Firmness * MathF.Sin(fold)) * 180 / MathF.PI;
            return Math.Clamp(-angle / car.Axles.frontAxle.maxSteeringAngle, -1, 1);
        }
    }
}
