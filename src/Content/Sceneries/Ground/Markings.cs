using Kerbline.Content.Sceneries.Blocks;
using Kerbline.Content.Sceneries.Streets;
using VirovovIror.Traffic;

namespace Kerbline.Content.Sceneries.Ground;

/// <summary>Paint on the roads: lines, crosswalks, arrows, bays.</summary>
internal sealed class Markings(GroundMesh ground, City city)
{
    /// <summary>Above the road, so that the paint shows.</summary>
    private const float Lift = 0.015f;

    private const float LineWidth = 0.14f, Dash = 3, Space = 6, SolidBeforeStop = 25, LongestTrack = 20;

    private const float ZebraFrom = 1.5f, ZebraTo = 5, StopLine = 7, StopLineWidth = 0.4f;

    public void Add(Road road)
    {
        if (road.Form.Gravel || road.Form.Ice)
            return;

        var form = road.Form;
        bool isAvenue = form.Forward + form.Backward > 2 || form.IsOneWay;
        float start = road.Begin + ClearOf(road.From), end = road.End - ClearOf(road.To), drawn = start;
        foreach (var (from, to) in SolidLines.Of(city, road))
        {
            if (isAvenue)
            {
                Line(road, from, to, -0.35f);
                Line(road, from, to, 0.35f);
                continue;
            }

            Dashes(road, drawn + Space, from, 0);
            Line(road, from, to, 0);
            drawn = to;
        }

        if (!isAvenue)
            Dashes(road, drawn, end, 0);

        for (int lane = 1; lane < form.Forward; lane++)
            LaneLine(road, (form.IsOneWay ? 0 : form.Gap / 2) + (form.IsOneWay ? lane - form.Forward / 2f : lane) * form.LaneWidth,
                start, end, solidFrom: end - SolidBeforeStop, solidTo: end);
        for (int lane = 1; lane < form.Backward; lane++)
            LaneLine(road, (form.IsOneWay ? 0 : -form.Gap / 2) - (form.IsOneWay ? lane - form.Backward / 2f : lane) * form.LaneWidth,
                start, end, solidFrom: start, solidTo: start + SolidBeforeStop);
        if (form.Pavement > 0)
            return;

        // Without a kerb a line shows where the road ends.
        Line(road, road.Begin, road.End, road.HalfWidth - 0.25f);
        Line(road, road.Begin, road.End, -road.HalfWidth + 0.25f);
    }

    /// <summary>Lines go on through a bend.</summary>
    public void Add(Node bend)
    {
        if (bend.Crossing >= 0 || bend.Arms.Count != 2 || bend.Arms.Exists(arm => arm.Road.Form.Gravel))
            return;

        var (first, second) = (bend.Arms[0], bend.Arms[1]);
        var (arrives, leaves) = (new BlockSide(first.Road, first.AtStart), new BlockSide(second.Road, !second.AtStart));
        int steps = Corner.Pieces(arrives, leaves);
        float half = first.Road.HalfWidth;
        foreach (float inwards in first.Road.Form.Pavement > 0 ? (ReadOnlySpan<float>)[-half]
            : [-0.25f, -half, -2 * half + 0.25f])
        {
            var line = new Vector2[steps + 1];
            for (int i = 0; i <= steps; i++)
                line[i] = Corner.At(arrives, leaves, inwards, inwards, i / (float)steps, isCut: false);
            for (int i = 0; i < steps; i++)
            {
                if (inwards != -half || i % 3 == 1)
                    Stroke(line[i], line[i + 1], bend.Height);
            }
        }
    }

    public void Add(Crossing crossing)
    {
        var node = crossing.Node;
        var paving = RoadSurface.OutlineOf(node);
        foreach (var arm in node.Arms)
        {
            float half = arm.Road.HalfWidth;
            if (arm.Road.Form.Pavement > 0)
            {
                for (float side = -half + 0.55f; side < half - 0.4f; side += 1)
                    Mark(arm, ZebraFrom, ZebraTo, side, side + 0.5f);
            }

            var lanes = crossing.Incoming[arm.Side];
            if (lanes.Count == 0)
                continue;

            var first = city.Streets.Lanes.Lanes[lanes[0]];
            // Drivers come towards the node on its left, seen from there.
            if (crossing.HasLights || first.StopSign)
                Mark(arm, StopLine, StopLine + StopLineWidth, -half + 0.3f, arm.Road.Form.IsOneWay ? half - 0.3f : -0.25f);
            if (crossing.HasLights || arm.Road.Form.Forward > 1)
            {
                foreach (int lane in lanes)
                    AddArrows(arm, lane);
            }

            foreach (int lane in lanes)
            {
                foreach (var link in city.Streets.Lanes.LinksOf(lane))
                    AddTracks(city.Streets.Lanes.PointsOf(lane)[^1].At, link, node.Height, paving);
            }
        }
    }

    /// <summary>Wheels that go straight on leave dark tracks; where the road bends they would lead over its edge.</summary>
    private void AddTracks(Vector3 start, in LaneLink link, float height, Vector2[] paving)
    {
        const float track = 0.8f, rim = 0.55f, worn = 0.80f, fresh = 0.97f;
        if (link.Turn != Direction.Straight)
            return;

        var target = city.Streets.Lanes.PointsOf(link.To)[0].At;
        Vector2 from = new(start.X, start.Z), to = new(target.X, target.Z);
        var ahead = Vector2.Normalize(to - from);
        var side = new Vector2(ahead.Y, -ahead.X);
        for (float share = 0.1f; share < 1; share += 0.1f)
        {
            var middle = Vector2.Lerp(from, to, share);
            if (!Polygon.Contains(paving, middle - side * (track + rim)) || !Polygon.Contains(paving, middle + side * (track + rim)))
                return;
        }

        int steps = (int)MathF.Ceiling(link.Length / LongestTrack);
        for (int i = 0; i < steps; i++)
        {
            Vector2 near = Vector2.Lerp(from, to, (float)i / steps), far = Vector2.Lerp(from, to, (i + 1f) / steps);
            foreach (float middle in (ReadOnlySpan<float>)[-track, track])
            {
                Strip(near, far, middle - rim, middle, new(fresh, worn, worn, fresh));
                Strip(near, far, middle, middle + rim, new(worn, fresh, fresh, worn));
            }
        }

        void Strip(Vector2 near, Vector2 far, float left, float right, Vector4 light) => ground.Show(Cover.Road,
            Place(near + side * left), Place(near + side * right), Place(far + side * right), Place(far + side * left), light);

        Vector3 Place(Vector2 at) => new(at.X, height + 0.004f, at.Y);
    }

    public void Add(Lot lot)
    {
        if (lot.Plan.Slope == 0)
        {
            AddRows(lot.Bays);
            AddStains(lot.Bays);
        }

        if (lot.Plan.House == Plans.Zone.Containers)
            AddWalkways(lot);
        foreach (var (start, end) in lot.Aisles)
        {
            for (float way = 6; way < end.Y - 6; way += 18)
                AddArrow(lot.At(new Vector2(start.X, way)), lot.Inwards, lot.Height, length: 3, Direction.Straight);
        }
    }

    /// <summary>Two worn yellow lines before each row of docks: people walk between them.</summary>
    private void AddWalkways(Lot lot)
    {
        const float width = 0.16f, apart = 1.3f, longest = 20;
        float beside = lot.Plan.BaySize.Y + 0.8f;
        foreach (float side in (ReadOnlySpan<float>)[lot.Left + beside, lot.Left + beside + apart, lot.Right - beside, lot.Right - beside - apart])
        {
            int pieces = (int)MathF.Ceiling((lot.Depth - lot.Front) / longest);
            for (int i = 0; i < pieces; i++)
            {
                float from = lot.Front + (lot.Depth - lot.Front) * i / pieces, to = lot.Front + (lot.Depth - lot.Front) * (i + 1) / pieces;
                ground.Show(Cover.OldPaint, At(side - width / 2, from), At(side + width / 2, from), At(side + width / 2, to), At(side - width / 2, to), Vector4.One);
            }
        }

        Vector3 At(float x, float y)
        {
            var at = lot.At(new Vector2(x, y));
            return new Vector3(at.X, lot.Height + Lift, at.Y);
        }
    }

    public void AddRows(IEnumerable<Bay> bays)
    {
        foreach (var bay in bays)
            AddBay(bay);
    }

    /// <summary>Bays along a kerb are open to the lane.</summary>
    public void AddStrip(IEnumerable<Bay> bays)
    {
        foreach (var bay in bays)
        {
            var frame = new Frame(bay, Lift);
            float x = bay.Width / 2, y = bay.Length / 2;
            frame.Mark(ground, -x, x, y - 0.06f, y + 0.06f);
            frame.Mark(ground, -x, x, -y - 0.06f, -y + 0.06f);
            frame.Mark(ground, -x - 0.06f, -x + 0.06f, -y, -y + 1);
            frame.Mark(ground, -x - 0.06f, -x + 0.06f, y - 1, y);
        }
    }

    /// <summary>Repairs, seams and, where there are drains below, manholes and gullies.</summary>
    public void AddWear(Road road, Chance chance)
    {
        if (road.Form.Gravel || road.Form.Ice || ground.IsWinter)
            return;

        for (float way = road.Begin + 4; way < road.End - 8; way += chance.Range(15f, 34f))
        {
            float side = chance.Range(-road.HalfWidth + 2.4f, road.HalfWidth - 2.4f);
            if (road.Form.Pavement > 0 && chance.Happens(0.3f))
                AddManhole(road, way, side);
            else if (chance.Happens(0.45f))
                AddSeam(road, way, MathF.Min(way + chance.Range(9f, 30f), road.End), side);
            else
                Quad(road, way, way + chance.Range(1.5f, 6f), side - chance.Range(0.4f, 1f), side + chance.Range(0.4f, 1f),
                    chance.Happens(0.5f) ? Cover.Repair : Cover.OldRepair, 0.006f);
            if (road.Form.Pavement <= 0)
                continue;

            foreach (float edge in (ReadOnlySpan<float>)[-road.HalfWidth + 0.22f, road.HalfWidth - 0.22f])
                Quad(road, way + 5, way + 5.5f, edge - 0.2f, edge + 0.2f, Cover.Iron, 0.012f);
        }
    }

    /// <summary>Sealed with tar where new asphalt met old: along the lane, and straight across to the edge at its end.</summary>
    private void AddSeam(Road road, float from, float to, float side)
    {
        const float half = 0.045f, lift = 0.005f;
        float edge = side < 0 ? -road.HalfWidth + 0.45f : road.HalfWidth - 0.45f;
        Quad(road, from, to, side - half, side + half, Cover.Repair, lift);
        Quad(road, to - 2 * half, to, MathF.Min(side, edge), MathF.Max(side, edge), Cover.Repair, lift);
    }

    /// <summary>Old engines drip.</summary>
    private void AddStains(IEnumerable<Bay> bays)
    {
        const int corners = 7;
        foreach (var bay in bays)
        {
            var chance = new Chance((int)(bay.At.X * 31 + bay.At.Z * 17));
            if (chance.Happens(0.4f))
                continue;

            var middle = bay.At + new Vector3(chance.Range(-0.5f, 0.5f), 0.007f, chance.Range(-0.9f, 0.9f));
            float size = chance.Range(0.18f, 0.45f);
            var edge = new Vector3[corners];
            for (int i = 0; i < corners; i++)
            {
                var (sin, cos) = MathF.SinCos(MathF.Tau * i / corners);
                edge[i] = middle + new Vector3(cos, 0, sin) * (size * chance.Range(0.6f, 1.2f));
            }

            for (int i = 1; i + 1 < corners; i++)
                ground.Show(Cover.Stain, edge[0], edge[i], edge[i + 1], Vector3.One);
        }
    }

    private void AddManhole(Road road, float way, float side)
    {
        const int corners = 10;
        const float radius = 0.34f;
        var middle = road.Place(way, side) + new Vector3(0, 0.012f, 0);
        for (int i = 0; i < corners; i++)
            ground.Show(Cover.Iron, middle, Edge(i), Edge(i + 1), Vector3.One);

        Vector3 Edge(int i)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * i / corners);
            return middle + new Vector3(cos, 0, sin) * radius;
        }
    }

    private void AddBay(Bay bay)
    {
        var frame = new Frame(bay, Lift);
        float x = bay.Width / 2, y = bay.Length / 2;
        frame.Mark(ground, -x - 0.06f, -x + 0.06f, -y, y + 0.06f);
        frame.Mark(ground, x - 0.06f, x + 0.06f, -y, y + 0.06f);
        frame.Mark(ground, -x, x, y - 0.06f, y + 0.06f);
    }

    private void AddArrows(Arm arm, int lane)
    {
        bool left = false, right = false, ahead = false;
        foreach (var link in city.Streets.Lanes.LinksOf(lane))
        {
            left |= link.Turn == Direction.Left;
            right |= link.Turn == Direction.Right;
            ahead |= link.Turn == Direction.Straight;
        }

        var form = arm.Road.Form;
        float side = form.OffsetOf(arm.AtStart, city.Streets.Lanes.Lanes[lane].Number) * (arm.AtStart ? 1 : -1);
        float reach = arm.Road.Line.Length / 2 - 6;
        foreach (float way in (ReadOnlySpan<float>)[11, 26])
        {
            float from = (arm.AtStart ? arm.Road.From : arm.Road.To).Reach + way;
            if (from > reach)
                continue;

            Vector2 tail = arm.At(from + 4, side), head = arm.At(from, side);
            float height = (arm.AtStart ? arm.Road.From : arm.Road.To).Height;
            var direction = Vector2.Normalize(head - tail);
            if (ahead)
                AddArrow(tail, direction, height, 4, Direction.Straight);
            if (left)
                AddArrow(tail, direction, height, 4, Direction.Left);
            if (right)
                AddArrow(tail, direction, height, 4, Direction.Right);
        }
    }

    /// <summary>An arrow on the lane, from its tail on.</summary>
    private void AddArrow(Vector2 tail, Vector2 ahead, float height, float length, Direction turn)
    {
        var frame = new Frame(tail, ahead, height + Lift);
        if (turn == Direction.Straight)
        {
            frame.Mark(ground, -0.08f, 0.08f, 0, length - 1.2f);
            frame.Mark(ground, new(-0.36f, length - 1.3f), new(0.36f, length - 1.3f), new(0, length));
            return;
        }

        // Stretched, for drivers see it at a flat angle.
        float side = turn == Direction.Right ? 1 : -1, bend = length * 0.45f;
        frame.Mark(ground, -0.08f, 0.08f, 0, bend);
        frame.Mark(ground, MathF.Min(-0.08f, side * 0.5f), MathF.Max(0.08f, side * 0.5f), bend - 0.3f, bend);
        Vector2 low = new(side * 0.45f, bend - 1), high = new(side * 0.45f, bend + 0.7f), tip = new(side * 1.15f, bend - 0.15f);
        if (side > 0)
            frame.Mark(ground, low, tip, high);
        else
            frame.Mark(ground, high, tip, low);
    }

    private void Stroke(Vector2 from, Vector2 to, float height)
    {
        var frame = new Frame(from, Vector2.Normalize(to - from), height + Lift);
        frame.Mark(ground, -LineWidth / 2, LineWidth / 2, 0, Vector2.Distance(from, to) + 0.02f);
    }

    private static float ClearOf(Node node) => node.Crossing >= 0 ? StopLine + StopLineWidth : 0;

    private void LaneLine(Road road, float side, float start, float end, float solidFrom, float solidTo)
    {
        Line(road, solidFrom, solidTo, side);
        Dashes(road, start, solidFrom, side);
        Dashes(road, solidTo + Space, end, side);
    }

    private void Dashes(Road road, float from, float to, float side)
    {
        for (float way = from; way + Dash < to; way += Dash + Space)
            Line(road, way, way + Dash, side);
    }

    private void Line(Road road, float from, float to, float side) =>
        Quad(road, from, to, side - LineWidth / 2, side + LineWidth / 2, Cover.Paint, Lift);

    /// <param name="from">Metres beyond the end of the lanes.</param>
    private void Mark(Arm arm, float from, float to, float left, float right)
    {
        var road = arm.Road;
        if (arm.AtStart)
            Quad(road, road.Begin + from, road.Begin + to, left, right, Cover.Paint, Lift);
        else
            Quad(road, road.End - to, road.End - from, -right, -left, Cover.Paint, Lift);
    }

    private void Quad(Road road, float from, float to, float left, float right, Cover cover, float lift)
    {
        var up = new Vector3(0, lift, 0);
        float a = from;
        foreach (float joint in road.Joints)
        {
            if (joint > a && joint < to)
                Piece(joint);
        }

        if (to > a)
            Piece(to);

        void Piece(float b)
        {
            ground.Show(cover, road.Place(a, left) + up, road.Place(a, right) + up, road.Place(b, right) + up, road.Place(b, left) + up, Vector4.One);
            a = b;
        }
    }

    /// <summary>Paint in a frame of its own: x to the right, y ahead.</summary>
    private readonly struct Frame(Vector2 at, Vector2 ahead, float height)
    {
        public Frame(in Bay bay, float lift) : this(new(bay.At.X, bay.At.Z), Heading(bay.Yaw), bay.At.Y + lift)
        {
        }

        public void Mark(GroundMesh ground, float left, float right, float from, float to) => ground.Show(Cover.Paint,
            Place(new(left, from)), Place(new(right, from)), Place(new(right, to)), Place(new(left, to)), Vector4.One);

        /// <summary>Corners anticlockwise.</summary>
        public void Mark(GroundMesh ground, Vector2 a, Vector2 b, Vector2 c) =>
            ground.Show(Cover.Paint, Place(a), Place(b), Place(c), Vector3.One);

        private Vector3 Place(Vector2 own)
        {
            var place = at + new Vector2(ahead.Y, -ahead.X) * own.X + ahead * own.Y;
            return new Vector3(place.X, height, place.Y);
        }

        private static Vector2 Heading(float yaw)
        {
            var (sin, cos) = MathF.SinCos(yaw * MathF.PI / 180);
            return new Vector2(sin, cos);
        }
    }
}
