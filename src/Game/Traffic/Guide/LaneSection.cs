namespace VirovovIror.Traffic;

/// <summary>Two neighbouring points of a lane, or the last of one lane and the first of the next: the way over a junction.</summary>
/// <param name="Lane">That of the first point.</param>
internal readonly record struct LaneSection(TrafficPointData From, TrafficPointData To, TrafficLineGroup Lane)
{
    /// <summary>Lane widths to each side within which somebody is on the road.</summary>
    private const float reach = 4;

    public bool LeadsOver => From.groupId != To.groupId;

    public Vector3 Direction => Maths.Normalized(To.cachedGlobalPosition - From.cachedGlobalPosition);

    /// <summary>Squared metres: to the line for somebody beside it, to its middle for all others.</summary>
    /// <param name="place">In the world.</param>
    /// <param name="checkForLineWidth">Infinite for those who are not on the road.</param>
    public float DistanceTo(Vector3 place, bool checkForLineWidth)
    {
        var (from, to) = (From.cachedGlobalPosition, To.cachedGlobalPosition);
        var (way, ahead) = (to - from, place - from);
        float along = Vector3.Dot(ahead, way), length = way.LengthSquared();
        bool isBeside = length > 0 && along >= 0 && along <= length;
        float distance = isBeside
            ? Vector3.DistanceSquared(ahead, way * (along / length)) : Vector3.DistanceSquared(place, (from + to) / 2);
        float widest = reach * Lane.lineWidth;
        return checkForLineWidth && distance > widest * widest ? float.PositiveInfinity : distance;
    }
}
