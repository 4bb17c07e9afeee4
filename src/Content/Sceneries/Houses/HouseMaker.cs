using Kerbline.Content.Sceneries.Ground;
using Kerbline.Content.Sceneries.Plans;
using Kerbline.Content.Sceneries.Plots;
using Kerbline.Content.Sceneries.Scene;

namespace Kerbline.Content.Sceneries.Houses;

/// <summary>Builds all houses of a city.</summary>
internal sealed class HouseMaker(City city)
{
    /// <summary>Metres.</summary>
    private const float Cell = 80, SignCell = 130, SkylineCell = 500;

    private readonly Season season = city.Season;
    private readonly MeshCells walls = new(Cell, detailTo: 110), signs = new(SignCell, detailTo: 95), towers = new(SkylineCell);

    public IReadOnlyList<CellMeshes> Walls { get; private set; } = [];

    public IReadOnlyList<CellMeshes> Signs { get; private set; } = [];

    public IReadOnlyList<CellMeshes> Towers { get; private set; } = [];

    public List<SolidHouse> Solids { get; } = [];

    public ShopNames Shops { get; } = new(city.Plan.Things);

    public static HouseMaker Make(City city, Terrain terrain)
    {
        var maker = new HouseMaker(city);
        maker.Solids.AddRange(city.Plots.Select(maker.Add));
        if (city.Plots.Any(plot => plot is { Zone: Zone.Downtown or Zone.Centre or Zone.Containers, Name: "" }) && !city.Season.IsWinter)
            maker.AddSkyline(terrain);
        if (city.Season.IsWinter)
            maker.walls.Repaint(Roofs.InWinter);

        (maker.Walls, maker.Signs, maker.Towers) = (maker.walls.Build("Houses"), maker.signs.Build("Signs"),
            maker.towers.Build("Towers"));
        return maker;
    }

    /// <summary>Where houses stand, for those who want nothing else of them.</summary>
    public static IEnumerable<SolidHouse> SolidsOf(City city) => city.Plots.Select(new HouseMaker(city).Add);

    private SolidHouse Add(Plot plot)
    {
        var mesh = new HouseMesh(walls.At(plot.Corners[0]), signs.At(plot.Corners[0]), season);
        return plot.Zone switch
        {
            Zone.Housing when season.IsWinter => Chalet.Add(plot, mesh),
            Zone.Housing => FamilyHouse.Add(plot, mesh),
            Zone.Centre => CentreHouse.Add(plot, mesh, Shops),
            Zone.Containers when plot.Name == "Docks" => DockHall.Add(plot, mesh),
            Zone.Containers => ContainerStack.Add(plot, mesh),
            Zone.Industry => Hall.Add(plot, mesh),
            Zone.Country => Barn.Add(plot, mesh),
            _ => TownHouse.Add(plot, mesh, Shops)
        };
    }

    private void AddSkyline(Terrain terrain)
    {
        const int smallTown = 12; // junctions; no towers rise behind it
        if (city.Streets.Nodes.Count < smallTown)
            return;

        var (min, max) = terrain.Bounds;
        Vector2 middle = (min + max) / 2;
        float inner = city.Streets.Nodes.Max(node => Vector2.Distance(node.At, middle));
        Skyline.Add(middle, inner + 110, 26, at => city.IsWater(at) ? -1000 : terrain.HeightAt(at), new Chance(city.Plan.Seed),
            at => new HouseMesh(towers.At(at), signs.At(at), season));
    }
}
