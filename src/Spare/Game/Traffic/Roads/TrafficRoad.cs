namespace VirovovIror.Traffic;

/// <summary>
/// A road as a maker of sceneries draws it: control points below an object. It finds places along its line, evenly apart, to make lanes of.
/// </summary>
public class TrafficRoad : Behaviour
{
    /// <summary>Its children; each may carry a <see cref="TrafficRoadControlPoint"/>.</summary>
    public Transform controlPoints = null!;

    /// <summary>Metres between the places.</summary>
    public float pointsDistance = 20;

    /// <summary>2 gives round bends.</summary>
    public int _curveDegree = 2;

    /// <summary>Between two looks at the line; from one control point to the next it is 1.</summary>
    public float _calculationSteep = 0.002f;

    public List<Vector3> positions = [];

    /// <summary>One for each place, along the road.</summary>
    public List<Quaternion> rotations = [];

    /// <summary>Finds all places anew.</summary>
    /// <returns>Metres of the whole road.</returns>
    public float CalculateCurveLength()
    {
        if (_calculationSteep <= 0)
            _calculationSteep = 0.1f;
        if (pointsDistance <= 0)
            pointsDistance = 1;

        positions.Clear();
        rotations.Clear();
        Transform[] controls = [.. Enumerable.Range(0, controlPoints.ChildCount).Select(controlPoints.Child)];
        if (controls.Length < 2)
            return 0;

        var line = new RoadSpline([.. controls.Select(control => control.Position)], _curveDegree);
        Vector3 last = line.At(0), before = last;
        Add(last, line.At(_calculationSteep) - last);
        float length = 0, sincePlace = 0, distance = pointsDistance;
        for (int i = 1; i * _calculationSteep < line.End; i++)
        {
            (before, last) = (last, line.At(i * _calculationSteep));
            length += Vector3.Distance(before, last);
            sincePlace += Vector3.Distance(before, last);
            distance = DistanceAt(i * _calculationSteep, controls);
            if (sincePlace < distance)
                continue;

            Add(last, last - before);
            sincePlace -= distance;
        }

        // The last place is the end; one that would lie close before it moves there.
        if (sincePlace > distance / 2)
            Add(last, last - before);

        (positions[^1], rotations[^1]) = (last, Maths.LookAlong(last - before));
        return length;
    }

    private void Add(Vector3 place, Vector3 direction)
    {
        positions.Add(place);
        rotations.Add(Maths.LookAlong(direction));
    }

    /// <summary>As the control point wishes that draws the road there.</summary>
    private float DistanceAt(float way, Transform[] controls)
    {
        int piece = (int)way, control = way <= 0.5f ? 0 : piece + 1;
        if (control == controls.Length - 2 && way - piece > 0.5f)
            control++;

        return controls[control].Object.Get<TrafficRoadControlPoint>() is { overrideDistance: true } own ? own.pointsDistance : pointsDistance;
    }
}
