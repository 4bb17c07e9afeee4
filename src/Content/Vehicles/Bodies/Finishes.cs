using Kerbline.Engine.Drawing;

namespace Kerbline.Content.Vehicles.Bodies;

/// <summary>The surfaces that vehicles are made of. Lamps name the right side; mirroring changes them over.</summary>
internal static class Finishes
{
    public static Finish Paint { get; } = new(new Color(0.5f, 0.5f, 0.5f)) { Paint = 1, Gloss = 0.9f };

    /// <summary>Gaps between doors and wings.</summary>
    public static Finish Shut { get; } = new(new Color(0.26f, 0.26f, 0.26f)) { Paint = 1, Gloss = 0.2f };

    /// <summary>The same from some metres away.</summary>
    public static Finish FarShut { get; } = Shut with { Color = new Color(0.36f, 0.36f, 0.36f) };

    /// <summary>Its cover comes from the material.</summary>
    public static Finish Glass { get; } = new(new Color(0.07f, 0.085f, 0.10f)) { Gloss = 1 };

    /// <summary>As bright as glass with seats and daylight behind it.</summary>
    public static Finish FarGlass { get; } = new(new Color(0.14f, 0.165f, 0.195f)) { Gloss = 1 };

    public static Finish Black { get; } = new(new Color(0.10f, 0.10f, 0.11f)) { Gloss = 0.35f };

    public static Finish Plastic { get; } = new(new Color(0.14f, 0.14f, 0.15f)) { Gloss = 0.08f };

    public static Finish Gap { get; } = new(new Color(0.05f, 0.05f, 0.055f));

    public static Finish Well { get; } = new(new Color(0.03f, 0.03f, 0.03f));

    public static Finish Chrome { get; } = new(new Color(0.62f, 0.64f, 0.66f)) { Gloss = 1 };

    public static Finish Steel { get; } = new(new Color(0.55f, 0.56f, 0.58f)) { Gloss = 0.5f };

    public static Finish Frame { get; } = new(new Color(0.13f, 0.13f, 0.14f)) { Gloss = 0.1f };

    public static Finish White { get; } = new(new Color(0.90f, 0.91f, 0.90f)) { Gloss = 0.7f };

    public static Finish Amber { get; } = new(new Color(1, 0.62f, 0.10f)) { Glow = 0.55f };

    /// <summary>Dark bowl round the lamps.</summary>
    public static Finish LampBowl { get; } = new(new Color(0.20f, 0.21f, 0.23f)) { Gloss = 1 };

    public static Finish HeadLamp { get; } = Lamp(0.74f, 0.77f, 0.80f, 1, VehicleLamps.Head) with { Gloss = 0.9f };

    public static Finish DayLight { get; } = new(new Color(0.92f, 0.95f, 1)) { Gloss = 0.5f, Glow = 0.16f };

    public static Finish FogLamp { get; } = new(new Color(0.55f, 0.58f, 0.60f)) { Gloss = 1 };

    public static Finish TailGlass { get; } = Lamp(0.50f, 0.03f, 0.03f, 0.15f, VehicleLamps.Tail) with { Gloss = 0.9f };

    public static Finish TailLamp { get; } = Lamp(0.95f, 0.06f, 0.05f, 0.35f, VehicleLamps.Tail);

    public static Finish BrakeLamp { get; } = Lamp(0.80f, 0.05f, 0.045f, 1, VehicleLamps.Brake);

    public static Finish Indicator { get; } = Lamp(0.95f, 0.48f, 0.05f, 1, VehicleLamps.Right);

    public static Finish ReverseLamp { get; } = Lamp(0.80f, 0.82f, 0.84f, 0.8f, VehicleLamps.Reverse);

    public static Finish Tyre { get; } = new(new Color(0.115f, 0.115f, 0.12f)) { Gloss = 0.03f };

    public static Finish Rim { get; } = new(new Color(0.52f, 0.53f, 0.56f)) { Gloss = 0.7f };

    public static Finish DarkRim { get; } = new(new Color(0.30f, 0.30f, 0.32f)) { Gloss = 0.7f };

    public static Finish BrakeDisc { get; } = new(new Color(0.30f, 0.30f, 0.31f)) { Gloss = 0.4f };

    public static Finish Plate { get; } = new(new Color(0.93f, 0.93f, 0.90f)) { Gloss = 0.1f };

    public static Finish PlateInk { get; } = new(new Color(0.08f, 0.09f, 0.14f));

    public static Finish PlateBlue { get; } = new(new Color(0.12f, 0.25f, 0.62f));

    /// <summary>Roof and pillars from inside.</summary>
    public static Finish Lining { get; } = new(new Color(0.50f, 0.50f, 0.50f)) { Inside = true };

    /// <summary>The same in buses and lorries, with a little lamp light.</summary>
    public static Finish LitLining { get; } = new(new Color(0.58f, 0.58f, 0.57f)) { Inside = true, Glow = 0.03f, Channel = GlowChannel.AtNight };

    public static Finish LitFloor { get; } = new(new Color(0.30f, 0.31f, 0.33f)) { Inside = true, Glow = 0.08f, Channel = GlowChannel.AtNight };

    public static Finish LitSeat { get; } = new(new Color(0.24f, 0.32f, 0.50f)) { Inside = true, Glow = 0.08f, Channel = GlowChannel.AtNight };

    public static Finish CeilingLamp { get; } = new(new Color(0.95f, 0.95f, 0.90f)) { Inside = true, Glow = 0.6f, Channel = GlowChannel.AtNight };

    /// <summary>Panes of a bus from farther away, lit at night.</summary>
    public static Finish BusGlass { get; } = new(new Color(0.13f, 0.155f, 0.175f)) { Gloss = 1, Glow = 0.40f, Channel = GlowChannel.AtNight };

    public static Finish DoorCard { get; } = new(new Color(0.32f, 0.325f, 0.34f)) { Inside = true, Gloss = 0.03f };

    public static Finish Carpet { get; } = new(new Color(0.13f, 0.13f, 0.14f)) { Inside = true };

    public static Finish Seat { get; } = new(new Color(0.34f, 0.35f, 0.38f)) { Inside = true, Gloss = 0.03f };

    public static Finish Dash { get; } = new(new Color(0.25f, 0.255f, 0.265f)) { Inside = true, Gloss = 0.04f };

    public static Finish Screen { get; } = new(new Color(0.13f, 0.22f, 0.32f)) { Inside = true, Gloss = 0.5f, Glow = 0.25f };

    public static Finish ScreenInk { get; } = new(new Color(0.85f, 0.92f, 0.98f)) { Inside = true, Glow = 0.25f };

    public static Finish ScreenRed { get; } = new(new Color(0.90f, 0.16f, 0.10f)) { Inside = true, Glow = 0.25f };

    // The same as outside, in a cabin.
    public static Finish InnerBlack { get; } = Black with { Inside = true };

    public static Finish InnerPlastic { get; } = Plastic with { Inside = true };

    public static Finish InnerSteel { get; } = Steel with { Inside = true };

    public static Finish InnerGap { get; } = Gap with { Inside = true };

    /// <summary>Needles of the instruments, lit from behind.</summary>
    public static Finish Needle { get; } = new(new Color(1, 0.45f, 0.12f)) { Inside = true, Glow = 0.3f };

    /// <summary>Skin, lamps and whatever is screwed onto them.</summary>
    public static bool IsOutside(Finish finish) => finish != Well && !finish.Inside;

    /// <summary>How exactly a distant vehicle must show a surface, see <see cref="SimplerMesh.Of"/>.</summary>
    public static float Care(Finish finish) =>
        finish.Writing || finish == Plate ? float.PositiveInfinity : finish.Inside ? 0.25f : 1;

    private static Finish Lamp(float r, float g, float b, float glow, GlowChannel channel) =>
        new(new Color(r, g, b)) { Gloss = 0.7f, Glow = glow, Channel = channel };
}
