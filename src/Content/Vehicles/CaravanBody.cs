using Kerbline.Content.Vehicles.Bodies;
using Kerbline.Engine.Drawing;
using static Kerbline.Content.Vehicles.Bodies.Finishes;

namespace Kerbline.Content.Vehicles;

/// <summary>A white house on wheels with two stripes.</summary>
internal static class CaravanBody
{
    private static readonly Loft shell = new()
    {
        Front = new(0, 2.36, .12, 2.48, .35, 2.50, .6, 2.44, .85, 2.22, 1, 1.98),
        Rear = new(0, -2.40, .12, -2.48, .5, -2.50, .85, -2.38, 1, -2.22),
        HalfWidth = new(2.2, 1.09, 0, 1.10, -2.3, 1.09),
        Flank = new(0, .985, .06, 1, .9, 1, 1, .97),
        Lower = new(2.5, .46, 0, .42, -2.5, .46),
        Upper = new(2.4, 2.44, 1.9, 2.50, 0, 2.54, -2.2, 2.46),
        Crown = new(2.4, .02, 0, .04, -2.2, .03),
        FrontCorner = new(.16, 5),
        RearCorner = new(.12, 6),
        Grid = new([0, .06, .2, .4, .6, .8, .92, 1], [.04, .15, .6, 1], 12, [0, .12, .5, .85, 1])
    };

    public static void Add(MeshBuilder builder, int level)
    {
        var right = Half(level, isRight: true);
        var left = Half(level, isRight: false);
        left.Mirror(keepOriginal: false);
        right.Append(left);
        right.WriteTo(builder, glass: false);
        builder.Finish = Frame;
        builder.Box(new(0, .44f, 0), new(1.9f, .08f, 4.6f));
        builder.Finish = White;
        builder.Box(new(0, 2.60f, .3f), new(.70f, .07f, .70f), level == 0 ? .025f : 0);
        // Gas bottles under a cover on the draw bar.
        builder.Box(new(0, .72f, 2.62f), new(1.10f, .46f, .42f), level == 0 ? .10f : 0);
        if (level > 0) return;
        builder.Finish = Steel;
        foreach (int side in new[] { -1, 1 })
        {
            builder.Rod(new(side * .86f, .74f, -2.54f), new(side * .86f, 1.04f, -2.54f), .014f, .014f, 6);
            foreach (float z in new[] { -2.0f, 1.9f }) builder.Box(new(side * .82f, .36f, z), new(.06f, .20f, .06f));
        }

        builder.Box(new(1.115f, 1.42f, .955f), new(.03f, .10f, .04f), .008f);
    }

    private static Bodywork Half(int level, bool isRight)
    {
        var body = new Bodywork();
        shell.AddTo(body, Zone.Tub, White, level);
        if (level == 3) return body;
        Predicate<Facet> side = facet => facet.Facing.X > .6f, front = facet => facet.Facing.Z > .4f, rear = facet => facet.Facing.Z < -.4f;
        Stripe(.98, 1.10, Paint);
        Stripe(.90, .945, Steel);
        Pane(View.Front, front, 0, 1.50, .86, 1.50, .80, 2.12, 0, 2.14);
        Pane(View.Front, rear, 0, 1.46, .70, 1.46, .70, 1.98, 0, 1.98);
        Pane(View.Side, side, -1.95, 1.46, -1.05, 1.46, -1.05, 1.98, -1.95, 1.98);
        Pane(View.Side, side, 1.15, 1.46, 1.75, 1.46, 1.70, 1.98, 1.15, 1.98);
        if (isRight)
        {
            // The door with its own little window.
            if (level == 0)
            {
                foreach (var line in Outline.Along(.014, .98, .52, .98, 2.24, .36, 2.24, .36, .52, .98, .52))
                    body.Cut(View.Side, line, side, Gap);
            }

            Pane(View.Side, side, .46, 1.52, .88, 1.52, .88, 2.04, .46, 2.04);
        }
        else
        {
            Pane(View.Side, side, -.45, 1.56, .55, 1.56, .55, 1.98, -.45, 1.98);
        }

        new WheelArch(-.1, .32, .40) { Moulding = Plastic, From = .44, Lip = .05 }.AddTo(body, shell, level);
        body.Tidy();
        return body;

        void Stripe(double low, double high, Finish finish) => body.Cut(View.Side, Outline.Of(-3, low, 3, low, 3, high, -3, high),
            facet => facet.Zone == Zone.Tub, finish);

        void Pane(View view, Predicate<Facet> reaches, params double[] points)
        {
            var outline = Outline.Of(points);
            if (level == 0) outline = outline.Rounded(.07, keepCentre: view != View.Side);
            body.Cut(view, outline, reaches, Glass, depth: level == 0 ? .012f : 0);
        }
    }
}
