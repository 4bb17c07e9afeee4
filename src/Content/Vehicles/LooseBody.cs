using Kerbline.Content.Vehicles.Bodies;
using Kerbline.Engine.Drawing;

namespace Kerbline.Content.Vehicles;

/// <summary>A body that can come apart: its <see cref="VehicleModel.LooseParts"/> are meshes of their own. All cars of the kind share it.</summary>
internal sealed class LooseBody
{
    private readonly Lazy<(Mesh Left, Mesh[] Pieces)> fine, next;

    public LooseBody(VehicleModel vehicle)
    {
        var first = vehicle.Levels[0].Mesh ?? vehicle.Body;
        fine = new(() => TakeApart(vehicle, vehicle.Body));
        next = new(() => TakeApart(vehicle, first));
        Rest = fine.Value.Left;
        NextRest = new LateMesh(Rest, () => next.Value.Left) { Name = first.Name };
    }

    /// <summary>What is left when all has fallen off.</summary>
    public Mesh Rest { get; }

    /// <summary>The same for the first distance.</summary>
    public Mesh NextRest { get; }

    /// <summary>In the order of the parts; their corners count from where they are held.</summary>
    public Mesh Piece(int part) => fine.Value.Pieces[part];

    public Mesh NextPiece(int part) => new LateMesh(Piece(part), () => next.Value.Pieces[part]) { Name = Piece(part).Name };

    private static (Mesh Left, Mesh[] Pieces) TakeApart(VehicleModel vehicle, Mesh mesh)
    {
        var pieces = new Mesh[vehicle.LooseParts.Count];
        for (int i = 0; i < pieces.Length; i++)
        {
            var part = vehicle.LooseParts[i];
            var cutter = new MeshCutter(part.Box, Finishes.IsOutside, part.Hold)
            {
                Under = part.Mirror == null ? Finishes.Black : null,
                Covers = finish => finish.Paint > 0
            };
            (pieces[i], mesh) = cutter.Cut(mesh);
        }

        return (mesh, pieces);
    }
}
