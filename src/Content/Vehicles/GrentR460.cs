using Kerbline.Content.Vehicles.Bodies;

namespace Kerbline.Content.Vehicles;

/// <summary>Tractors with a semi-trailer: curtain box or tank.</summary>
internal static class GrentR460
{
    public static VehicleModel MakeWithBox() =>
        CoachBody.Build(GrentCab.Tractor("Grent_R460", Color.Hex(0xD8432F), "TR 460")) with { Trailer = SemiTrailers.Box() };

    public static VehicleModel MakeWithTank() =>
        CoachBody.Build(GrentCab.Tractor("Grent_Tank", Color.Hex(0xF1EFE8), "TK 460")) with { Trailer = SemiTrailers.Tank() };
}
