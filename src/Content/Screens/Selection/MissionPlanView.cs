using Kerbline.Content.Look;
using Kerbline.Content.Missions;
using Kerbline.Content.Sceneries;
using Kerbline.Content.Sceneries.Blocks;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;
using VirovovIror;
using VirovovIror.Levels;
using VirovovIror.Missions;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Selection;

/// <summary>
/// What a mission asks for, from above: the way from the start through its gates to the place to park, with all that stands beside it.
/// Drawn from the level itself, so it is always right, and mirrored where the drive is. Lies in a <see cref="LevelButton"/>.
/// </summary>
public sealed class MissionPlanView : Sign
{
    private const float border = 5; // metres round the way
    private const float closest = 22; // metres that the view is wide at least
    private const float dotGap = 9; // units

    private LevelButton? card;
    private (Mission? Mission, bool Mirrored) shown;
    private MissionWay? way;

    protected override void Created() => card = Object.GetInParents<LevelButton>(inactiveToo: true);

    /// <summary>Cards are filled anew for other packs.</summary>
    protected override void Frame()
    {
        if (card?.Mission is not { } mission || (mission, PropertyKeys.InvertCamera.Value) == shown)
            return;

        shown = (mission, PropertyKeys.InvertCamera.Value);
        way = GameplaySettings.MissionPack.Value is { } pack ? MissionWay.Find(pack, mission) : null;
        Redraw();
    }

    protected override void Paint(Painter painter, Vector2 size)
    {
        painter.Fill(new Rect(0, 0, size.X, size.Y), Color.Hex(0x2A3854));
        if (way == null)
            return;

        // The long side of the way lies across the card.
        var extent = way.High - way.Low + new Vector2(2 * border);
        bool isTurned = extent.Y > extent.X * size.Y / size.X && extent.Y > extent.X;
        var room = isTurned ? new Vector2(size.Y, size.X) : size;
        float scale = Math.Min(Math.Min(room.X / extent.X, room.Y / extent.Y), size.X / closest);
        painter.Move(size / 2, turn: isTurned ? 90 : 0, scale: scale);
        painter.Move(-Seen((way.Low + way.High) / 2));
        PaintGround(painter, way.City);
        PaintThings(painter, way, 1 / scale);
        painter.Back();
        painter.Back();
    }

    private Vector2 Seen(Vector2 at) => shown.Mirrored ? at with { X = -at.X } : at;

    private void MoveTo(Painter painter, Vector2 at, float yaw, float scale = 1) => painter.Move(Seen(at), shown.Mirrored ? -yaw : yaw, scale);

    private void PaintGround(Painter painter, City? city)
    {
        if (city == null)
            return;

        foreach (var road in city.Streets.Roads)
        {
            var line = new Vector2[road.Line.IsCurved ? 24 : 2];
            for (int i = 0; i < line.Length; i++)
                line[i] = Seen(road.Line.At(road.Line.Length * i / (line.Length - 1)));

            painter.Lines(line, Color.Hex(0x3B4B6C), 2 * road.HalfWidth);
        }

        foreach (var bay in city.Bays)
            PaintBay(painter, bay);
    }

    private void PaintBay(Painter painter, Bay bay)
    {
        MoveTo(painter, new Vector2(bay.At.X, bay.At.Z), bay.Yaw);
        painter.Frame(new Rect(-bay.Width / 2, -bay.Length / 2, bay.Width, bay.Length), Color.White.WithAlpha(0.5f), 0.12f);
        painter.Back();
    }

    /// <param name="unit">Metres that one unit of the screen covers.</param>
    private void PaintThings(Painter painter, MissionWay way, float unit)
    {
        foreach (var cone in way.Cones)
        {
            painter.Circle(Seen(cone), Math.Max(0.4f, 4.5f * unit), Color.Hex(0xFF6B35));
            painter.Circle(Seen(cone), Math.Max(0.15f, 1.8f * unit), Color.White);
        }

        foreach (var car in way.Parked)
            PaintCar(painter, car, Color.Hex(0xDDE5F2), unit);

        MoveTo(painter, new Vector2(way.Finish.East, way.Finish.North), way.Finish.Yaw);
        painter.Fill(new Rect(-1.35f, -2.7f, 2.7f, 5.4f), Palette.Go.WithAlpha(0.35f), 0.3f);
        painter.Frame(new Rect(-1.35f, -2.7f, 2.7f, 5.4f), Palette.Go, Math.Max(0.2f, 2.4f * unit), 0.3f);
        painter.Back();
        foreach (var dot in way.Dots(dotGap * unit))
            painter.Circle(Seen(dot), 2 * unit, Palette.Main);

        PaintCar(painter, way.Start, Palette.Main, unit);
    }

    /// <summary>Never smaller than the eye can tell.</summary>
    private void PaintCar(Painter painter, Place at, Color color, float unit)
    {
        float size = Math.Max(1, 9 * unit);
        MoveTo(painter, new Vector2(at.East, at.North), at.Yaw, size);
        painter.Fill(new Rect(-0.9f, -2.1f, 1.8f, 4.2f), color, 0.5f);
        painter.Fill(new Rect(-0.7f, 0.35f, 1.4f, 0.75f), Color.Hex(0x1A2438), 0.2f);
        painter.Fill(new Rect(-0.7f, -1.6f, 1.4f, 0.6f), Color.Hex(0x1A2438), 0.2f);
        painter.Back();
    }
}
