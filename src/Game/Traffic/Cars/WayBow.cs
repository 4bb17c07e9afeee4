namespace VirovovIror.Traffic;

/// <summary>
/// The bow that a car's way makes round somebody who stands there: out, past him and back. Metres count along the lane from where he
/// stands, so the bow stays where it is while the car drives along it.
/// </summary>
/// <param name="Place">Where he stands.</param>
/// <param name="Ahead">The way the lane leads there, without slope; length 1.</param>
/// <param name="Begin">Where it leaves the lane.</param>
/// <param name="Out">From there on it is as far aside as it gets.</param>
/// <param name="In">There it begins to lead back.</param>
/// <param name="End">There it is on the lane again.</param>
/// <param name="Aside">Metres to the right, below 0 to the left.</param>
internal readonly record struct WayBow(Vector3 Place, Vector3 Ahead, float Begin, float Out, float In, float End, float Aside)
{
    private Vector3 Right => Vector3.Cross(Vector3.UnitY, Ahead);

    /// <summary>Metres along the lane.</summary>
    public float Along(Vector3 place) => Vector3.Dot(place - Place, Ahead);

    /// <param name="onLane">A place in the middle of the lane.</param>
    /// <returns>Where the way leads instead.</returns>
    public Vector3 Bend(Vector3 onLane)
    {
        float at = Along(onLane);
        float share = at < Out ? Soften((at - Begin) / (Out - Begin)) : 1 - Soften((at - In) / (End - In));
        return onLane + Right * (Aside * share);
    }

    private static float Soften(float share)
    {
        share = Math.Clamp(share, 0, 1);
        return share * share * (3 - 2 * share);
    }
}
