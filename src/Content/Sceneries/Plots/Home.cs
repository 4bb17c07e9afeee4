namespace Kerbline.Content.Sceneries.Plots;

/// <summary>Where house, drive and garden lie on a plot of a housing area. X runs along the front, y into the plot.</summary>
public sealed record Home
{
    public const float SetBack = 6, DriveWidth = 3;

    private Home(Plot plot, Vector2 origin, Vector2 along, float width)
    {
        (Plot, Origin, Along, PlotWidth) = (plot, origin, along, width);
        var chance = new Chance(plot.Seed);
        Width = MathF.Min(MathF.Round(chance.Range(9.5f, 12f), 1), width - DriveWidth - 3.5f);
        Depth = MathF.Round(chance.Range(8.5f, 10.5f), 1);
        HasDriveLeft = chance.Happens(0.5f);
        Left = HasDriveLeft ? DriveWidth + 2 : width - DriveWidth - 2 - Width;
    }

    public Plot Plot { get; }

    public Vector2 Origin { get; }

    public Vector2 Along { get; }

    public float PlotWidth { get; }

    public float Width { get; }

    public float Depth { get; }

    /// <summary>Left end of the house.</summary>
    public float Left { get; }

    public bool HasDriveLeft { get; }

    public float DriveMiddle => HasDriveLeft ? 1 + DriveWidth / 2 : PlotWidth - 1 - DriveWidth / 2;

    public static Home On(Plot plot)
    {
        var way = plot.Corners[1] - plot.Corners[0];
        return new Home(plot, plot.Corners[0], Vector2.Normalize(way), way.Length());
    }

    /// <summary>From the street to the house.</summary>
    public Vector2 Inwards => new(-Along.Y, Along.X);

    public Vector2 At(float x, float y) => Origin + Along * x + Inwards * y;

    public Vector3 Place(float x, float y, float height = 0)
    {
        var at = At(x, y);
        return new Vector3(at.X, Plot.Height + height, at.Y);
    }
}
