using System.Globalization;
using Kerbline.Engine.Input;

namespace VirovovIror.Controls;

/// <summary>
/// Reads pads as their makers count buttons and axes, past all bindings, to find out why one does not work. Nothing drives by it.
/// </summary>
public class PadController : Behaviour
{
    public const int mMAXCONTROLLERS = 4;
    public const string mVersion = "0.03";

    private const float deadZone = 0.2f;
    private const int shownButtons = 20, shownAxes = 13;

    /// <summary>Parts of names, and whether they count as the first maker does.</summary>
    private static readonly IReadOnlyList<(string Name, bool IsShield)> mPADS =
    [
        ("NVIDIA Corporation NVIDIA Controller v01", true),
        ("Controller (Wireless Gamepad F710)", false),
        ("XBOX 360 For Windows", false),
        ("Afterglow Gamepad for Xbox 360", false),
        ("Broadcom Bluetooth HID", true)
    ];

    private static readonly string[] axisNames =
    [
        " X axis", " Y axis", " 3rd axis", " 4th axis", " 5th axis", " 6th axis", " 7th axis", " 8th axis", " 9th axis",
        "10th axis", "11th axis", "12th axis", "13th axis"
    ];

    private readonly ControllerPacket[] mPadData = Make(), mPadDataOld = Make();

    /// <summary>Also those beyond the first four, which are not read.</summary>
    public int PadCount() => Pads.Connected.Count;

    public bool KnownPad(int id) => id >= 0 && id < PadCount() && mPADS.Any(known => IsCalled(Pads.Connected[id], known.Name));

    public bool isDown(int id, ControllerButtons button) => Read(mPadData[id], button);

    /// <summary>In its first frame.</summary>
    public bool isPressed(int id, ControllerButtons button) => Read(mPadData[id], button) && !Read(mPadDataOld[id], button);

    public float getAnalog(int id, ControllerAnalogs axis) => axis switch
    {
        ControllerAnalogs.LEFTX => mPadData[id].leftStickX,
        ControllerAnalogs.LEFTY => mPadData[id].leftStickY,
        ControllerAnalogs.RIGHTX => mPadData[id].rightStickX,
        ControllerAnalogs.RIGHTY => mPadData[id].rightStickY,
        ControllerAnalogs.LEFTTRIGGER => mPadData[id].leftTrigger,
        ControllerAnalogs.RIGHTTRIGGER => mPadData[id].rightTrigger,
        _ => 0
    };

    public bool isDown(ControllerButtons button) => Ids.Any(id => isDown(id, button));

    public bool isPressed(ControllerButtons button) => Ids.Any(id => isPressed(id, button));

    /// <summary>Of all pads together.</summary>
    public float getAnalog(ControllerAnalogs axis) => Math.Clamp(Ids.Sum(id => getAnalog(id, axis)), -1, 1);

    /// <summary>What all pads say, as a text of several lines.</summary>
    public string Describe()
    {
        var text = new System.Text.StringBuilder();
        text.Append(CultureInfo.InvariantCulture, $"PadController Version:{mVersion}    Controllers Attached :{PadCount()}\n");
        text.Append("============================================\n");
        foreach (int id in Ids)
        {
            text.Append(CultureInfo.InvariantCulture, $"{id} {Pads.Connected[id].Name}\n");
            text.Append(KnownPad(id) ? DebugPadData(id) : "+++DONT HAVE A HANDLER FOR THIS GAMEPAD+++\n").Append(DebugPadUnknown(id));
        }

        return text.ToString();
    }

    public string DebugPadData(int id)
    {
        var pad = mPadData[id];
        string buttons = string.Concat(
            " X:", Bit(pad.butX), " Y:", Bit(pad.butY), " A:", Bit(pad.butA), " B:", Bit(pad.butB))
            + string.Concat(" L: ", Bit(pad.left), " R:", Bit(pad.right), " U:", Bit(pad.up), " D:", Bit(pad.down))
            + string.Concat(" LT:", Bit(pad.leftTop), " RT:", Bit(pad.rightTop), " LAS:", Bit(pad.leftAsDown), " RAS:", Bit(pad.rightAsDown))
            + " Pause:" + Bit(pad.pause);
        return string.Create(
            CultureInfo.InvariantCulture,
            $"{buttons}\nLX:{pad.leftStickX} LY:{pad.leftStickY} RX:{pad.rightStickX} RY:{pad.rightStickY} LTRIG:{pad.leftTrigger} RTRIG:{pad.rightTrigger}\n\n");
    }

    public string DebugPadUnknown(int id)
    {
        var raw = new RawPad(Pads.Connected[id]);
        string text = " ";
        for (int i = 0; i < shownButtons; i++)
            text += $" but{i}:{Bit(raw.Button(i))}";

        text += "\n";
        for (int i = 0; i < shownAxes; i++)
            text += string.Create(CultureInfo.InvariantCulture, $"{axisNames[i]}:{raw.Axis(i)}");

        return text + "\n\n";
    }

    protected override void Frame()
    {
        for (int i = 0; i < mMAXCONTROLLERS; i++)
            mPadDataOld[i] = mPadData[i].Copy();

        foreach (int id in Ids)
        {
            var pad = Pads.Connected[id];
            foreach (var (name, isShield) in mPADS)
            {
                if (IsCalled(pad, name))
                    Take(new RawPad(pad), mPadData[id], isShield);
            }

            Calm(ref mPadData[id].leftStickX);
            Calm(ref mPadData[id].leftStickY);
            Calm(ref mPadData[id].rightStickX);
            Calm(ref mPadData[id].rightStickY);
        }
    }

    private IEnumerable<int> Ids => Enumerable.Range(0, Math.Min(PadCount(), mMAXCONTROLLERS));

    private static ControllerPacket[] Make() => [.. Enumerable.Range(0, mMAXCONTROLLERS).Select(_ => new ControllerPacket())];

    private static bool IsCalled(Pad pad, string name) => pad.Name.Contains(name, StringComparison.Ordinal);

    private static string Bit(bool value) => value ? "1" : "0";

    private static void Calm(ref float stick)
    {
        if (MathF.Abs(stick) < deadZone)
            stick = 0;
    }

    private static void Take(RawPad raw, ControllerPacket data, bool isShield)
    {
        (data.butA, data.butB, data.butX, data.butY) = (raw.Button(0), raw.Button(1), raw.Button(2), raw.Button(3));
        (data.leftTop, data.rightTop) = (raw.Button(4), raw.Button(5));
        (data.leftAsDown, data.rightAsDown, data.pause) = (raw.Button(8), raw.Button(9), raw.Button(isShield ? 10 : 7));
        (data.leftStickX, data.leftStickY) = (raw.Axis(0), raw.Axis(1));

        // The second kind has one more axis before the right stick, and its cross counts upwards.
        int stick = isShield ? 2 : 3, cross = isShield ? 4 : 5;
        (data.rightStickX, data.rightStickY) = (raw.Axis(stick), raw.Axis(stick + 1));
        float side = raw.Axis(cross), height = isShield ? -raw.Axis(cross + 1) : raw.Axis(cross + 1);
        (data.left, data.right, data.up, data.down) = (side < 0, side > 0, height > 0, height < 0);
        (data.leftTrigger, data.rightTrigger) = isShield ? (raw.Axis(12), raw.Axis(11)) : (raw.Axis(8), raw.Axis(9));
    }

    private static bool Read(ControllerPacket pad, ControllerButtons button) => button switch
    {
        ControllerButtons.LAS_BUTTON => pad.leftAsDown,
        ControllerButtons.RAS_BUTTON => pad.rightAsDown,
        ControllerButtons.BUTX => pad.butX,
        ControllerButtons.BUTY => pad.butY,
        ControllerButtons.BUTA => pad.butA,
        ControllerButtons.BUTB => pad.butB,
        ControllerButtons.UP => pad.up,
        ControllerButtons.DOWN => pad.down,
        ControllerButtons.LEFT => pad.left,
        ControllerButtons.RIGHT => pad.right,
        ControllerButtons.LEFTTOP => pad.leftTop,
        ControllerButtons.RIGHTTOP => pad.rightTop,
        ControllerButtons.PAUSE => pad.pause,
        _ => false
    };

    /// <summary>What a pad lacks is at rest.</summary>
    private readonly struct RawPad(Pad pad)
    {
        public bool Button(int index) => index < pad.RawButtons.Length && pad.RawButtons[index];

        public float Axis(int index) => index < pad.RawAxes.Length ? pad.RawAxes[index] : 0;
    }
}
