using Kerbline.Engine.Drawing;
using VirovovIror.Controls;

namespace Kerbline.Content.Sceneries.Scene;

/// <summary>
/// Merges what never moves into squares, so that a town takes few drawing calls and cameras can leave out what they don't see.
/// Each square has a plain mesh for all distances, and one with what only counts from near.
/// </summary>
/// <param name="size">Metres.</param>
/// <param name="detailTo">Metres from the middle of a square up to which its details are drawn.</param>
internal sealed class MeshCells(float size, float detailTo = 100)
{
    private readonly Dictionary<(int X, int Z), MeshCell> cells = [];

    public MeshCell At(Vector2 place)
    {
        var key = ((int)MathF.Floor(place.X / size), (int)MathF.Floor(place.Y / size));
        if (cells.TryGetValue(key, out var cell))
            return cell;

        return cells[key] = new MeshCell(new Vector3((key.Item1 + 0.5f) * size, 0, (key.Item2 + 0.5f) * size));
    }

    /// <summary>Changes the finish of all that stands so far.</summary>
    public void Repaint(Func<Finish, Finish> paint)
    {
        foreach (var cell in cells.Values)
        {
            foreach (var mesh in (ReadOnlySpan<MeshBuilder>)[cell.Plain, cell.Details, cell.FarOnly])
                mesh.Repaint(paint);
        }
    }

    public List<CellMeshes> Build(string name) => [.. cells.Values.Select(cell => cell.Build(name) with { DetailTo = detailTo })];
}

/// <summary>One square while it is being filled. Its builders take places in the world.</summary>
internal sealed class MeshCell(Vector3 centre)
{
    /// <summary>Seen from everywhere; casts the shadow.</summary>
    public MeshBuilder Plain { get; } = new() { Place = Matrix4x4.CreateTranslation(-centre) };

    /// <summary>Added when the camera is near.</summary>
    public MeshBuilder Details { get; } = new() { Place = Matrix4x4.CreateTranslation(-centre) };

    /// <summary>Instead of the details when it is not.</summary>
    public MeshBuilder FarOnly { get; } = new() { Place = Matrix4x4.CreateTranslation(-centre) };

    public CellMeshes Build(string name)
    {
        if (Details.Vertices.IsEmpty && FarOnly.Vertices.IsEmpty)
        {
            var plain = Plain.BuildLast(name);
            return new CellMeshes(centre, plain, plain);
        }

        bool hasWriting = ReadableWriting.IsOn(Details.Vertices);
        Details.Place = FarOnly.Place = Matrix4x4.Identity;
        Details.Add(Plain.Vertices, Plain.Indices);
        FarOnly.Add(Plain.Vertices, Plain.Indices);
        Plain.Release();
        return new CellMeshes(centre, Details.BuildLast(name), FarOnly.BuildLast(name)) { HasWriting = hasWriting };
    }
}

/// <summary>Around the cell's centre.</summary>
internal readonly record struct CellMeshes(Vector3 Centre, Mesh Near, Mesh Far)
{
    /// <summary>To be read in the mirrored view, too.</summary>
    public bool HasWriting { get; init; }

    public float DetailTo { get; init; }

    public void Show(string name, Transform parent, Material material, bool castsShadow = true)
    {
        // Not fixed, for it is merged already.
        var home = new SceneObject(name, parent);
        home.Transform.LocalPosition = Centre;
        var (near, far, detailTo) = (Near, Far, DetailTo);
        home.Add<Model>(model =>
        {
            (model.Mesh, model.Material, model.CastsShadow, model.StandsStill) = (near, material, castsShadow, true);
            if (near == far)
                return;

            model.Levels = [new DetailLevel(detailTo, far.Indices.IsEmpty ? null : far)];
            model.ShadowMesh = far;
        });
        if (HasWriting)
            home.Add<ReadableWriting>();
    }
}
