namespace VirovovIror.Traffic;

/// <summary>
/// Finds the piece of lane that a vehicle drives on. It prefers the present one and those of the route, so that the answer does
/// not jump between lanes that lie close together.
/// </summary>
/// <param name="route">The way that is planned now.</param>
internal sealed class SectionSearch(LaneIndex lanes, IReadOnlyList<TrafficLineGroup> route)
{
    /// <summary>How much nearer a piece of the route counts.</summary>
    private const float favour = 0.8f;

    /// <summary>Of the route; later it may cross itself.</summary>
    private const int lanesAhead = 3;

    // Cosines of the angle between vehicle and lane from which on it drives with the traffic.
    private const float leastAgreement = -0.3f;
    private const float favouredAgreement = -0.6f;

    /// <param name="box">Where to look; the vehicle is in its middle.</param>
    /// <param name="forward">Where the vehicle looks.</param>
    /// <param name="now">The piece it was on; null: on none.</param>
    public PathSectionData Find(Bounds box, Vector3 forward, bool checkForLineWidth, LaneSection? now)
    {
        var data = new PathSectionData
        {
            closestDistance = float.PositiveInfinity,
            closestUpstreamDistance = float.PositiveInfinity
        };
        if (now is { } present)
            Judge(ref data, present, box.Centre, forward, checkForLineWidth, now);

        foreach (var section in lanes.Near(box))
        {
            if (!section.LeadsOver || IsOnTheWay(section))
                Judge(ref data, section, box.Centre, forward, checkForLineWidth, now);
        }

        for (int i = 1; i < route.Count && i <= lanesAhead; i++)
        {
            if (route[i - 1].crossing != null && route[i - 1].WayBack == route[i])
                Judge(ref data, new LaneSection(route[i - 1].points[^1], route[i].points[0], route[i - 1]), box.Centre, forward, checkForLineWidth, now);
        }

        if (data.closestPoint == null)
            (data.closestPoint, data.closestNextPoint) = (data.closestPointUpstream, data.closestNextPointUpstream);

        return data;
    }

    /// <summary>Over a junction only the planned way counts, if there is one.</summary>
    private bool IsOnTheWay(in LaneSection section)
    {
        for (int i = 1; i < route.Count && i <= lanesAhead; i++)
        {
            if (route[i - 1] == section.Lane && route[i].GroupId == section.To.groupId)
                return true;
        }

        return route.Count < 2;
    }

    private void Judge(ref PathSectionData data, in LaneSection section, Vector3 place, Vector3 forward, bool checkForLineWidth,
        in LaneSection? now)
    {
        // In the middle of a junction nobody changes over to another way across it.
        if (now is { LeadsOver: true } present && section.LeadsOver && section.To != present.To && section.From != present.From)
            return;

        bool isFavoured = IsFavoured(section, now);
        float distance = section.DistanceTo(place, checkForLineWidth) * (isFavoured ? favour : 1);
        if (distance >= data.closestDistance)
            return;

        if (Vector3.Dot(section.Direction, forward) > (isFavoured ? favouredAgreement : leastAgreement))
        {
            (data.closestPoint, data.closestNextPoint, data.closestDistance) = (section.From, section.To, distance);
            data.upstream &= distance > data.closestUpstreamDistance;
            return;
        }

        data.upstream = true;
        if (distance < data.closestUpstreamDistance)
        {
            (data.closestPointUpstream, data.closestNextPointUpstream) = (section.From, section.To);
            data.closestUpstreamDistance = distance;
        }
    }

    private bool IsFavoured(in LaneSection section, in LaneSection? now)
    {
        if (now is not { } present)
            return true;

        bool goesOn = section.Lane == present.Lane && (section.To.groupId == present.To.groupId
            || route.Count > 1 && route[1].GroupId == section.To.groupId);
        return goesOn || route.Count > 0 && TrafficUtils.IsNeighbor(section.Lane, route[0])
            || route.Count > 1 && TrafficUtils.IsNeighbor(section.Lane, route[1]);
    }
}
