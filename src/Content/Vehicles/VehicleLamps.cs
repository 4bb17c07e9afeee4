using Kerbline.Engine.Drawing;
using VirovovIror.Vehicles;

namespace Kerbline.Content.Vehicles;

/// <summary>Which glow channel of a vehicle's mesh is which lamp.</summary>
public static class VehicleLamps
{
    public const GlowChannel Head = GlowChannel.Own1;

    /// <summary>On with the head lamps; the mesh makes it weaker than the brake lamps.</summary>
    public const GlowChannel Tail = GlowChannel.Own2;

    public const GlowChannel Brake = GlowChannel.Own3;

    public const GlowChannel Reverse = GlowChannel.Own4;

    public const GlowChannel Left = GlowChannel.Own5;

    public const GlowChannel Right = GlowChannel.Own6;

    public static GlowChannel ChannelOf(VehicleLamp lamp) => lamp switch
    {
        VehicleLamp.Head => Head,
        VehicleLamp.Tail => Tail,
        VehicleLamp.Brake => Brake,
        VehicleLamp.Reverse => Reverse,
        VehicleLamp.Left => Left,
        _ => Right
    };
}
