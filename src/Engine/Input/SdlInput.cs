using System.Runtime.InteropServices;
using System.Text;
using Kerbline.Engine.Developer;
using Kerbline.Engine.Hosting;
using Kerbline.Engine.Interface;
using SDL;
using static SDL.SDL3;

namespace Kerbline.Engine.Input;

/// <summary>
/// The real devices. The host of a window calls <see cref="Begin"/> once and hands every event to <see cref="Take"/>; without
/// that the game has no hands but a robot's.
/// </summary>
internal static unsafe class SdlInput
{
    /// <summary>Without a touch of any device. Then the system's own time for screen and sleep counts.</summary>
    private const float SecondsToLeave = 300;

    public static void Begin()
    {
        if (isOn.Value)
            return;

        isOn.Value = true;
        Host.Here.Ended += End;
        // Else every finger would come a second time, as a mouse.
        SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_GAMEPAD))
            Journal.Warning($"Game pads will not work: {SDL_GetError()}");

        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_SENSOR))
            return; // nobody misses it

        using var sensors = SDL_GetSensors();
        for (int i = 0; i < sensors?.Count; i++)
        {
            if (SDL_OpenSensor(sensors[i]) != null)
                TakeMotion(SDL_GetSensorTypeForID(sensors[i]), Vector3.Zero);
        }
    }

    /// <summary>Also for events that are no input; those do nothing here.</summary>
    public static void Take(in SDL_Event what, GameWindow window)
    {
        switch (what.Type)
        {
            case SDL_EventType.SDL_EVENT_KEY_DOWN or SDL_EventType.SDL_EVENT_KEY_UP when !what.key.repeat:
                var key = SdlKeys.Of(what.key.scancode);
                if (key == Keys.Enter && what.key.down && (what.key.mod & SDL_Keymod.SDL_KMOD_ALT) != 0)
                    FillScreen();
                else if (key != Keys.None)
                    InputFeed.Write(new(what.key.down ? InputEventKind.Down : InputEventKind.Up) { Source = key });

                break;
            case SDL_EventType.SDL_EVENT_TEXT_INPUT:
                TakeText(MemoryMarshal.CreateReadOnlySpanFromNullTerminated(what.text.text));
                break;
            case SDL_EventType.SDL_EVENT_KEYMAP_CHANGED:
                KeyLabels.Forget();
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION:
                float density = SDL_GetWindowPixelDensity(window.Handle);
                InputFeed.Write(new(InputEventKind.MouseMoved)
                {
                    Place = ToPixels(what.motion.x, what.motion.y, window),
                    Movement = new Vector2(what.motion.xrel, -what.motion.yrel) * density
                });
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN or SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP when !IsEcho(what.button):
                InputFeed.Write(new(what.button.down ? InputEventKind.Down : InputEventKind.Up)
                {
                    Source = ButtonOf(what.button.Button),
                    Place = ToPixels(what.button.x, what.button.y, window)
                });
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL:
                InputFeed.Write(new(InputEventKind.WheelTurned) { Movement = new(what.wheel.x, what.wheel.y) });
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_MOUSE_LEAVE:
                InputFeed.Write(new(InputEventKind.MouseMoved) { Place = Mouse.Away });
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST:
                InputFeed.Write(new(InputEventKind.AllReleased));
                break;
            case SDL_EventType.SDL_EVENT_FINGER_DOWN:
                TakeFinger(what.tfinger, TouchPhase.Began, window);
                break;
            case SDL_EventType.SDL_EVENT_FINGER_MOTION:
                TakeFinger(what.tfinger, TouchPhase.Moved, window);
                break;
            case SDL_EventType.SDL_EVENT_FINGER_UP:
                TakeFinger(what.tfinger, TouchPhase.Ended, window);
                break;
            case SDL_EventType.SDL_EVENT_FINGER_CANCELED:
                TakeFinger(what.tfinger, TouchPhase.Cancelled, window);
                break;
            case SDL_EventType.SDL_EVENT_SENSOR_UPDATE:
                TakeMotion(SDL_GetSensorTypeForID(what.sensor.which), new(what.sensor.data[0], what.sensor.data[1], what.sensor.data[2]));
                break;
            case SDL_EventType.SDL_EVENT_JOYSTICK_ADDED:
                SdlPad.MapWheel(what.jdevice.which);
                break;
            case SDL_EventType.SDL_EVENT_GAMEPAD_ADDED:
                if (PadOf(what.gdevice.which) == null && SdlPad.Open(what.gdevice.which) is { } opened)
                {
                    pads.Value.Add(opened);
                    InputFeed.Write(new(InputEventKind.Plugged) { Pad = opened });
                }

                break;
            case SDL_EventType.SDL_EVENT_GAMEPAD_REMOVED:
                if (PadOf(what.gdevice.which) is { } removed)
                {
                    pads.Value.Remove(removed);
                    InputFeed.Write(new(InputEventKind.Unplugged) { Pad = removed });
                }

                break;
            case SDL_EventType.SDL_EVENT_GAMEPAD_BUTTON_DOWN or SDL_EventType.SDL_EVENT_GAMEPAD_BUTTON_UP
                when PadOf(what.gbutton.which) is { } pressed:
                // Buttons and axes have the same numbers here and there.
                InputFeed.Write(new(what.gbutton.down ? InputEventKind.Down : InputEventKind.Up)
                {
                    Source = (PadButton)what.gbutton.button,
                    Pad = pressed
                });
                break;
            case SDL_EventType.SDL_EVENT_GAMEPAD_AXIS_MOTION when PadOf(what.gaxis.which) is { } pushed:
                bool isDownwards = (PadAxis)what.gaxis.axis is PadAxis.LeftY or PadAxis.RightY;
                InputFeed.Write(new(InputEventKind.Pushed)
                {
                    Source = InputSource.Of((PadAxis)what.gaxis.axis, 1),
                    Strength = what.gaxis.value / (isDownwards ? -32767f : 32767f),
                    Pad = pushed
                });
                break;
        }
    }

    /// <summary>Once a frame: the system's pointer and its writing follow what the game has asked for.</summary>
    public static void Follow()
    {
        if (!isOn.Value || GameWindow.Current is not { } window)
            return;

        if (Mouse.Visible != SDL_CursorVisible())
            _ = Mouse.Visible ? SDL_ShowCursor() : SDL_HideCursor();

        if (Mouse.Locked != SDL_GetWindowRelativeMouseMode(window.Handle))
            SDL_SetWindowRelativeMouseMode(window.Handle, Mouse.Locked);

        // The window library keeps the screen on for whoever plays with a pad, and with it a laptop whose player has long gone.
        bool isThere = Clock.RealNow - InputDevices.UsedAt < SecondsToLeave;
        if (isThere == SDL_ScreenSaverEnabled())
            _ = isThere ? SDL_DisableScreenSaver() : SDL_EnableScreenSaver();

        if (TextEntry.Place is { } place)
            TellPlace(place, window);

        bool writes = Keyboard.Typing || DeveloperPanels.WantText;
        if (writes != SDL_TextInputActive(window.Handle))
            _ = writes ? SDL_StartTextInput(window.Handle) : SDL_StopTextInput(window.Handle);
    }

    /// <summary>
    /// What the player's keyboard writes with a key, as a letter or digit that the game knows: Russian keyboards print Latin ones, too, and
    /// French ones digits over their accents. 0 when it is not known.
    /// </summary>
    public static int CharacterOn(Keys key)
    {
        if (!isOn.Value)
            return 0;

        uint code = (uint)SDL_GetKeyFromScancode(SdlKeys.Of(key), SDL_Keymod.SDL_KMOD_NONE, key_event: true);
        return code is > 32 and < 0x10FFFF ? (int)code : 0;
    }

    public static bool HasTouchScreen
    {
        get
        {
            if (!isOn.Value)
                return false;

            using var devices = SDL_GetTouchDevices();
            for (int i = 0; i < devices?.Count; i++)
            {
                if (IsScreen(devices[i]))
                    return true;
            }

            return false;
        }
    }

    private static void End()
    {
        foreach (var pad in pads.Value)
            pad.Disconnect();

        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_GAMEPAD);
        if (SDL_WasInit(SDL_InitFlags.SDL_INIT_SENSOR) != 0)
            SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_SENSOR); // closes what was opened
    }

    /// <summary>The system tells what holds the device against gravity, and turns up and to the left.</summary>
    private static void TakeMotion(SDL_SensorType sensor, Vector3 told)
    {
        if (sensor == SDL_SensorType.SDL_SENSOR_ACCEL)
            MotionSensor.Acceleration = -told / SDL_STANDARD_GRAVITY;
        else if (sensor == SDL_SensorType.SDL_SENSOR_GYRO)
            MotionSensor.Turning = -told;
    }

    /// <summary>Beside it the system offers Chinese characters for what is typed.</summary>
    private static void TellPlace(Area area, GameWindow window)
    {
        float density = SDL_GetWindowPixelDensity(window.Handle);
        Vector2 from = area.ToScreen(area.Rect.Min) / density, to = area.ToScreen(area.Rect.Max) / density;
        var place = new SDL_Rect
        {
            x = (int)from.X,
            y = (int)(window.PixelHeight / density - to.Y),
            w = (int)(to.X - from.X),
            h = (int)(to.Y - from.Y)
        };
        SDL_Rect known;
        if (!SDL_GetTextInputArea(window.Handle, &known, null) || !SDL_RectsEqual(&known, &place))
            SDL_SetTextInputArea(window.Handle, &place, 0);
    }

    /// <summary>Alt+Enter means F11 to many players, and some systems keep F11 for themselves. No button may hear this Enter.</summary>
    private static void FillScreen()
    {
        InputFeed.Write(new(InputEventKind.Down) { Source = Keys.F11 });
        InputFeed.Write(new(InputEventKind.Up) { Source = Keys.F11 });
    }

    private static void TakeText(ReadOnlySpan<byte> text)
    {
        Span<char> characters = stackalloc char[64];
        while (text.Length > 0)
        {
            var status = System.Text.Unicode.Utf8.ToUtf16(text, characters, out int read, out int written);
            if (read == 0)
                return;

            foreach (char character in characters[..written])
                InputFeed.Write(new(InputEventKind.Character) { Character = character });

            text = text[read..];
        }
    }

    private static void TakeFinger(in SDL_TouchFingerEvent touch, TouchPhase phase, GameWindow window)
    {
        if (!IsScreen(touch.touchID))
            return;

        int finger = NumberOf(touch.fingerID, phase);
        if (finger == 0)
            return;

        InputFeed.Write(new(InputEventKind.Finger)
        {
            Finger = finger,
            Phase = phase,
            Place = new(touch.x * window.PixelWidth, (1 - touch.y) * window.PixelHeight)
        });
    }

    /// <summary>The system gives endless numbers; ours begin at 1, since 0 is the mouse. 0 for a finger that never began.</summary>
    private static int NumberOf(SDL_FingerID finger, TouchPhase phase)
    {
        var known = fingers.Value;
        int index = known.IndexOf(finger);
        if (index < 0 && phase == TouchPhase.Began)
        {
            index = known.IndexOf(default);
            if (index < 0)
            {
                index = known.Count;
                known.Add(default);
            }

            known[index] = finger;
        }

        if (index >= 0 && phase is TouchPhase.Ended or TouchPhase.Cancelled)
            known[index] = default;

        return index + 1;
    }

    /// <summary>The pad of a laptop tells fingers too, but the player does not touch the picture with them.</summary>
    private static bool IsScreen(SDL_TouchID device) =>
        SDL_GetTouchDeviceType(device) == SDL_TouchDeviceType.SDL_TOUCH_DEVICE_DIRECT;

    private static Vector2 ToPixels(float x, float y, GameWindow window)
    {
        float density = SDL_GetWindowPixelDensity(window.Handle);
        return new(x * density, window.PixelHeight - y * density);
    }

    /// <summary>Some desktops hand a quick tap on twice. No finger presses again so soon after it let go.</summary>
    private static bool IsEcho(in SDL_MouseButtonEvent news)
    {
        const ulong soonest = 10_000_000; // nanoseconds
        if (news.down)
            return lastReleases.Value.TryGetValue(news.Button, out ulong last) && news.timestamp - last < soonest;

        lastReleases.Value[news.Button] = news.timestamp;
        return false;
    }

    private static MouseButton ButtonOf(SDLButton button) => button switch
    {
        SDLButton.SDL_BUTTON_RIGHT => MouseButton.Right,
        SDLButton.SDL_BUTTON_MIDDLE => MouseButton.Middle,
        SDLButton.SDL_BUTTON_X1 => MouseButton.Back,
        SDLButton.SDL_BUTTON_X2 => MouseButton.Forward,
        _ => MouseButton.Left
    };

    private static SdlPad? PadOf(SDL_JoystickID device)
    {
        foreach (var pad in pads.Value)
        {
            if (pad.Id == (int)device)
                return pad;
        }

        return null;
    }

    private static readonly PerRun<bool> isOn = new();
    private static readonly PerRun<List<SdlPad>> pads = new(() => []);
    private static readonly PerRun<List<SDL_FingerID>> fingers = new(() => []);
    private static readonly PerRun<Dictionary<SDLButton, ulong>> lastReleases = new(() => []);
}
