using Kerbline.Engine.Drawing;
using VirovovIror.Gameplay;

namespace VirovovIror.Traffic;

/// <summary>
/// Lays arrows on the road along the player's way. They keep their places while he drives; a light runs ahead over them, the
/// faster the faster he is.
/// </summary>
public class GPSPathDrawer : Behaviour
{
    private ManyModels? arrows;
    private float light;

    public static GPSPathDrawer? Instance => World.Single<GPSPathDrawer>();

    /// <summary>Arrows that are seen at once.</summary>
    public int gpsArrowPoosSize = 30;

    /// <summary>Metres.</summary>
    public float distanceBetweenArrows = 3;

    /// <summary>Metres from the middle of the vehicle to the first arrow, beyond the length of its front.</summary>
    public float firstDistance = 2.5f;

    /// <summary>Metres above the road.</summary>
    public float height = 0.07f;

    /// <summary>In the middle of a turn: degrees to its inner side, and metres.</summary>
    public float leanInTurns = 45;
    public float riseInTurns = 1;

    public Color baseArrowColor = Color.White;
    public Color highlightArrowColor = Color.White;

    /// <summary>Metres over which the farthest ones fade.</summary>
    public float fadeLength = 25;

    /// <summary>Shows those ahead of somebody who has driven so many metres of the line.</summary>
    public void DrawPathOnRoad(GuideLine line, float progress)
    {
        arrows ??= Object.Get<ManyModels>();
        if (arrows == null || GameManager.Instance is not { } level)
            return;

        float first = progress + level.VehicleSize.totalBounds.Max.Z + firstDistance;
        float range = gpsArrowPoosSize * distanceBetweenArrows;
        RunLight(first, range, level.Vehicle.Alive()?.Velocity ?? 0);

        // Counted from the end of the way, so that they lie still when its beginning changes.
        int nearest = (int)MathF.Floor((line.Length - first) / distanceBetweenArrows);
        int count = line.IsEmpty ? 0 : Math.Clamp(nearest + 1, 0, gpsArrowPoosSize);
        if (arrows.Count != count)
            arrows.Count = count;

        for (int i = 0; i < count; i++)
        {
            float way = line.Length - (nearest - i) * distanceBetweenArrows;
            arrows.Items[i] = Place(line, way) with { Tint = ColorOf(way, first, range) };
        }

        arrows.Changed();
    }

    public void ClearVisual()
    {
        if (arrows is { Count: > 0 })
            arrows.Count = 0;
    }

    /// <summary>In a turn they rise and lean, so that they are seen by those who still come towards it.</summary>
    private ModelCopy Place(GuideLine line, float way)
    {
        float turn = line.TurnAt(way);
        var lean = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, -turn * leanInTurns * MathF.PI / 180);
        return new ModelCopy(line.At(way) + new Vector3(0, height + MathF.Abs(turn) * riseInTurns, 0),
            Maths.LookAlong(line.DirectionAt(way)) * lean);
    }

    private void RunLight(float first, float range, float speed)
    {
        // Seconds from one arrow to the next.
        float step = 0.2f - 0.0044f * Math.Min(speed, 45);
        light += distanceBetweenArrows / step * Clock.Delta;
        if (light < first - distanceBetweenArrows || light > first + range)
            light = first - distanceBetweenArrows;
    }

    private Color ColorOf(float way, float first, float range)
    {
        float lit = Math.Max(0, 1 - MathF.Abs(way - light) / (2 * distanceBetweenArrows));
        float near = Maths.Share(first - 0.1f, first + distanceBetweenArrows, way);
        float far = Maths.Share(first + range, first + range - fadeLength, way);
        var color = Color.Lerp(baseArrowColor, highlightArrowColor, lit);
        return color.WithAlpha(color.A * near * far);
    }
}
