namespace Kerbline.Engine.Drawing;

/// <summary>
/// The big pieces that many models of one scene were merged into. A model that is switched off or gets a look of its own loses
/// its triangles in them.
/// </summary>
internal sealed class MergedScenery : IStandIn
{
    private readonly Dictionary<SceneryPiece.Kind, SceneryPiece> pieces = [];
    private readonly Dictionary<Drawable, List<(SceneryPiece Piece, int Member)>> members = [];

    public void Add(Model model)
    {
        var places = new List<(SceneryPiece, int)>();
        var mesh = model.Mesh!.Made;
        if (mesh.Letters.Count > 0) Put(SceneryUse.Picture, model.Materials[0], SceneryPiece.Letters, mesh, model.Levels);
        for (int part = 0; part < mesh.PartCount; part++)
        {
            var material = model.Materials[Math.Min(part, model.Materials.Count - 1)];
            bool ownShadow = model.CastsShadow && model.ShadowMesh != null;
            var use = !model.CastsShadow || ownShadow ? SceneryUse.Picture : SceneryUse.Both;
            Put(use, material, part, mesh, model.Levels);
            if (ownShadow && part == 0) Put(SceneryUse.Shadow, material, SceneryPiece.AllParts, model.ShadowMesh!.Made, []);
        }

        members.Add(model, places);
        model.StandIn = this;

        void Put(SceneryUse use, Material material, int part, TriangleMesh finest, IReadOnlyList<DetailLevel> levels)
        {
            var kind = new SceneryPiece.Kind(material, model.Object.Layer, use, Cell(model.Bounds), Steps(levels), part == SceneryPiece.Letters);
            if (!pieces.TryGetValue(kind, out var piece)) pieces[kind] = piece = new SceneryPiece(kind, levels);
            places.Add((piece, piece.Add(model.Transform.ToWorld, model.Tint, part, finest, levels)));
        }
    }

    /// <summary>All models are in: the pieces appear.</summary>
    public void Finish()
    {
        foreach (var piece in pieces.Values) piece.Finish();
        pieces.Clear();
    }

    public void Release(Drawable drawable)
    {
        if (!members.Remove(drawable, out var places)) return;
        foreach (var (piece, member) in places) piece.Remove(member);
    }

    /// <summary>Small things lie in small cells, so that few of them are drawn in vain.</summary>
    private static Vector3 Cell(Bounds bounds)
    {
        float extent = MathF.Max(bounds.Size.X, bounds.Size.Z);
        float size = extent > 40 ? 180 : extent > 8 ? 90 : 45;
        return new(MathF.Floor(bounds.Centre.X / size), size, MathF.Floor(bounds.Centre.Z / size));
    }

    private static string Steps(IReadOnlyList<DetailLevel> levels) =>
        levels.Count == 0 ? "" : string.Join(' ', levels.Select(level => level.From));
}
