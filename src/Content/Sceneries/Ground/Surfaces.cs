using Kerbline.Engine.Physics;

namespace Kerbline.Content.Sceneries.Ground;

/// <summary>What wheels roll on. Vehicles know each by identity, with its grip.</summary>
public sealed class Surfaces
{
    private static readonly PerRun<Surfaces> current = new(() => new());

    private Surfaces()
    {
    }

    public static Surfaces Current => current.Value;

    public Surface Asphalt { get; } = new("Asphalt");

    /// <summary>Pavements and kerbs.</summary>
    public Surface Concrete { get; } = new("Concrete");

    public Surface Cobble { get; } = new("Cobble");

    public Surface Gravel { get; } = new("Gravel");

    public Surface Grass { get; } = new("Grass");

    public Surface Sand { get; } = new("Sand");

    public Surface Oil { get; } = new("Oil");
}
