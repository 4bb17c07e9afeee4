using VirovovIror.Gameplay;
using VirovovIror.Vehicles;

namespace VirovovIror.Controls;

/// <summary>
/// Backwards a trailer folds by itself, faster than two keys can steer against it. So while neither is pressed, the wheels follow its tail
/// until it is straight behind the vehicle again; and a pressed key folds it only as far as it can still be straightened.
/// </summary>
internal sealed class TrailerLead
{
    /// <summary>How much more the wheels turn than the trailer is folded. Below 0.7 it would fold on.</summary>
    private const float Firmness = 1.5f;
    private const float Rolls = 0.1f; // m/s

    /// <summary>Degrees that a key folds it freely, and at most.</summary>
    private const float Folded = 10, MostFolded = 35;

    /// <summary>Share of full lock that a key asks for: with more it would fold faster than hands can turn the wheel back.</summary>
    private const float Gently = 0.6f;

    /// <summary>Shares of full lock. Nothing changes without a trailer, and while the vehicle does not roll backwards.</summary>
    public float Steer(float wanted)
    {
        if (GameManager.Instance?.Vehicle.Alive() is not Car car || car.DrivingDirection > -Rolls || car.Trailers is not [var trailer])
            return wanted;

        float fold = Maths.WrapAngle(trailer.Transform.Angles.Y - car.Transform.Angles.Y);
        if (PlayerInput.Instance.ReverseSteering.Value)
            fold = -fold; // as he sees it

        float angle = MathF.Atan(Firmness * MathF.Sin(fold * MathF.PI / 180)) * 180 / MathF.PI;
        float follow = Math.Clamp(-angle / car.Axles.frontAxle.maxSteeringAngle, -1, 1);
        return wanted == 0 ? follow : Maths.Lerp(Gently * wanted, follow, Maths.Share(Folded, MostFolded, fold * MathF.Sign(wanted)));
    }
}
