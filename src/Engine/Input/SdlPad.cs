using SDL;
using static SDL.SDL3;

namespace Kerbline.Engine.Input;

/// <summary>A pad on this computer.</summary>
internal sealed unsafe class SdlPad : PadState
{
    private SDL_Gamepad* device;
    private readonly float[] rawAxes;
    private readonly bool[] rawButtons;

    private SdlPad(SDL_Gamepad* device) : base((int)SDL_GetGamepadID(device), SDL_GetGamepadName(device) ?? "")
    {
        this.device = device;
        var counted = SDL_GetGamepadJoystick(device);
        rawAxes = new float[Math.Max(0, SDL_GetNumJoystickAxes(counted))];
        rawButtons = new bool[Math.Max(0, SDL_GetNumJoystickButtons(counted))];
    }

    public static SdlPad? Open(SDL_JoystickID id)
    {
        var device = SDL_OpenGamepad(id);
        if (device != null)
            return new SdlPad(device);

        Journal.Warning($"A game pad cannot be used: {SDL_GetError()}");
        return null;
    }

    /// <summary>
    /// Steering wheels that the system's list of pads lacks: the wheel becomes the left stick and the pedals the triggers, as most
    /// of them count their axes. Pedals rest at the upper end.
    /// </summary>
    public static void MapWheel(SDL_JoystickID id)
    {
        if (SDL_IsGamepad(id) || SDL_GetJoystickTypeForID(id) != SDL_JoystickType.SDL_JOYSTICK_TYPE_WHEEL)
            return;

        const string buttons = "a:b0,b:b1,x:b2,y:b3,rightshoulder:b4,leftshoulder:b5,back:b8,start:b9";
        const string cross = "dpup:h0.1,dpright:h0.2,dpdown:h0.4,dpleft:h0.8";
        SDL_SetGamepadMapping(id, $"*,*,leftx:a0,righttrigger:a2~,lefttrigger:a3~,{buttons},{cross}");
    }

    public override string Label(PadButton button)
    {
        if (device == null)
            return base.Label(button);

        return SDL_GetGamepadButtonLabel(device, (SDL_GamepadButton)button) switch
        {
            SDL_GamepadButtonLabel.SDL_GAMEPAD_BUTTON_LABEL_A => "A",
            SDL_GamepadButtonLabel.SDL_GAMEPAD_BUTTON_LABEL_B => "B",
            SDL_GamepadButtonLabel.SDL_GAMEPAD_BUTTON_LABEL_X => "X",
            SDL_GamepadButtonLabel.SDL_GAMEPAD_BUTTON_LABEL_Y => "Y",
            SDL_GamepadButtonLabel.SDL_GAMEPAD_BUTTON_LABEL_CROSS => "✕",
            SDL_GamepadButtonLabel.SDL_GAMEPAD_BUTTON_LABEL_CIRCLE => "○",
            SDL_GamepadButtonLabel.SDL_GAMEPAD_BUTTON_LABEL_SQUARE => "□",
            SDL_GamepadButtonLabel.SDL_GAMEPAD_BUTTON_LABEL_TRIANGLE => "△",
            _ => base.Label(button)
        };
    }

    public override void Rumble(float slow, float fast, float seconds)
    {
        if (device != null)
            SDL_RumbleGamepad(device, Strength(slow), Strength(fast), (uint)(Math.Max(0, seconds) * 1000));
    }

    public override ReadOnlySpan<float> RawAxes
    {
        get
        {
            for (int i = 0; i < rawAxes.Length; i++)
                rawAxes[i] = device == null ? 0 : SDL_GetJoystickAxis(SDL_GetGamepadJoystick(device), i) / 32767f;

            return rawAxes;
        }
    }

    public override ReadOnlySpan<bool> RawButtons
    {
        get
        {
            for (int i = 0; i < rawButtons.Length; i++)
                rawButtons[i] = device != null && SDL_GetJoystickButton(SDL_GetGamepadJoystick(device), i);

            return rawButtons;
        }
    }

    public override void Disconnect()
    {
        base.Disconnect();
        if (device != null)
            SDL_CloseGamepad(device);

        device = null;
    }

    private static ushort Strength(float share) => (ushort)(Math.Clamp(share, 0, 1) * ushort.MaxValue);
}
