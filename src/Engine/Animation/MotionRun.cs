namespace Kerbline.Engine.Animation;

/// <summary>One motion on one object tree: finds its places once, then writes poses and sends its operations.</summary>
internal sealed class MotionRun
{
    private readonly Motion motion;
    private readonly SceneObject root;
    private readonly List<MovedPart> parts = [];
    private readonly List<ChangedValue> values = [];

    public MotionRun(Motion motion, SceneObject root)
    {
        this.motion = motion;
        this.root = root;
        foreach (var track in motion.Tracks)
        {
            var place = track.Path == "" ? root.Transform : root.Transform.FindChild(track.Path);
            if (place == null)
                Journal.Warning($"The motion \"{motion.Name}\" finds no \"{track.Path}\".", root);
            else if (track.Kind <= TrackKind.ScaleZ)
                PartOf(place).Add(track);
            else if (ChangedValue.Find(track, place.Object) is { } value)
                values.Add(value);
        }
    }

    public Motion Motion => motion;

    /// <summary>Keeps the present pose, for blending away from it.</summary>
    public void Begin()
    {
        foreach (var part in parts)
            part.Begin();

        foreach (var value in values)
            value.Begin();
    }

    /// <param name="seconds">May lie outside of the motion: it repeats, or stays at its end.</param>
    /// <param name="weight">0: the pose kept by <see cref="Begin"/>; 1: the motion's own.</param>
    public void Write(double seconds, float weight = 1)
    {
        float time = Inside(seconds);
        foreach (var part in parts)
            part.Write(time, weight);

        foreach (var value in values)
            value.Write(time, weight);

        foreach (var value in values)
            value.Tell();
    }

    /// <summary>Seconds within the motion.</summary>
    public float Inside(double seconds)
    {
        double length = motion.Length;
        if (!motion.Loop || length <= 0)
            return (float)Math.Clamp(seconds, 0, length);

        return (float)(seconds - Math.Floor(seconds / length) * length);
    }

    /// <summary>Sends the operations between two moments, with those of the later one.</summary>
    /// <param name="first">With those of the earlier one too.</param>
    public void SendBetween(double from, double to, bool first)
    {
        if (motion.Events.Count == 0)
            return;

        double length = motion.Loop && motion.Length > 0 ? motion.Length : double.PositiveInfinity;
        double round = double.IsFinite(length) ? Math.Floor(Math.Min(from, to) / length) * length : 0;
        for (; round <= Math.Max(from, to); round += length)
        {
            foreach (var (time, operation) in motion.Events)
            {
                double moment = round + time;
                bool isPassed = to >= from ? moment > from && moment <= to : moment < from && moment >= to;
                if (isPassed || (first && moment == from))
                    root.Send(operation);
            }
        }
    }

    private MovedPart PartOf(Transform place)
    {
        foreach (var part in parts)
        {
            if (part.Place == place)
                return part;
        }

        var added = new MovedPart(place);
        parts.Add(added);
        return added;
    }
}
