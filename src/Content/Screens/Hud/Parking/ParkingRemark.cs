using VirovovIror;
using VirovovIror.Gameplay;
using VirovovIror.Levels;

namespace Kerbline.Content.Screens.Hud;

/// <summary>How the vehicle stands in the place, in words: the same while one can still correct it, and with the result.</summary>
internal static class ParkingRemark
{
    /// <summary>From 85 % on parking is praised. It earns no points, but it is seen.</summary>
    public const float Neat = 0.845f;

    /// <summary>Precision from which on nothing is missing that one could see.</summary>
    private const float exact = 0.95f;

    /// <summary>What costs less than this share of the worst is not worth a word.</summary>
    private const float notable = 0.5f;

    /// <summary>Share of the whole precision that is worth a word while it is not enough.</summary>
    private const float missing = 0.1f;

    /// <summary>The worst, and what matters beside it; all that counts while it is not enough.</summary>
    public static string[] Of(PreciseParkingFinish place)
    {
        if (place.ParkingPrecision >= exact)
            return [Core.Locale.GetString("parkedExactly")];

        var miss = place.Miss ?? default;
        float right = PropertyKeys.InvertCamera.Value ? -miss.Right : miss.Right;
        float distance = new Vector2(miss.Ahead, miss.Right).Length();

        // Degrees as the metres that cost as much.
        float crooked = miss.Angle / place.maxApproachAngle / 2 * place.maxRewardedDistance;
        if (place.ParkingPrecision >= Neat && crooked <= distance)
            return [Core.Locale.GetStringFormat("parkedNeatly", DistanceUnit.Short(distance))];

        bool hasTrailer = GameManager.Instance is { Trailers.Length: > 0 }; // its tail may stand out on the other side
        bool isEnough = place.ParkingPrecision >= place.RequiredPrecision;
        (float Cost, string Words)[] faults =
        [
            (crooked, isEnough || crooked < distance ? "parkedCrooked" : "parkedTooCrooked"),
            (MathF.Abs(miss.Ahead), miss.Ahead > 0 ? "parkedAhead" : "parkedBack"),
            (MathF.Abs(right), (hasTrailer ? "parkedFront" : "parked") + (right > 0 ? "Right" : "Left"))
        ];
        float least = notable * faults.Max(fault => fault.Cost);
        if (!isEnough)
            least = MathF.Min(least, missing * place.maxRewardedDistance);

        return
        [
            .. faults.Where(fault => fault.Cost >= least).OrderByDescending(fault => fault.Cost).Take(isEnough ? 2 : faults.Length)
                .Select(fault => Core.Locale.GetStringFormat(fault.Words, DistanceUnit.Short(fault.Cost)))
        ];
    }
}
