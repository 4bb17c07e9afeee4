using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Kerbline.Engine.Hosting;
using Kerbline.Engine.Input;
using Kerbline.Engine.Interface;
using SDL;
using static SDL.SDL3;

namespace Kerbline.Engine.Tests.Input;

/// <summary>The way from the system's events into the game, with a pad that only this program can see.</summary>
public unsafe class SdlInputTests
{
    private static int rumbles;

    [Fact]
    public void KeysMouseAndFingersArrive()
    {
        using var game = new HeadlessHost(new HostOptions { Width = 640, Height = 480 }, pictures: true);
        var window = GameWindow.Current!;
        SdlInput.Begin();
        Keyboard.Typing = true;
        SdlInput.Follow();
        Assert.True(SDL_TextInputActive(window.Handle));

        SdlInput.Take(Key(SDL_Scancode.SDL_SCANCODE_Y, down: true), window);
        SdlInput.Take(Key(SDL_Scancode.SDL_SCANCODE_Y, down: true, repeat: true), window);
        fixed (byte* text = "é中😀"u8)
        {
            var written = new SDL_Event { type = (uint)SDL_EventType.SDL_EVENT_TEXT_INPUT };
            written.text.text = text;
            SdlInput.Take(written, window);
        }

        var moved = new SDL_Event { type = (uint)SDL_EventType.SDL_EVENT_MOUSE_MOTION };
        (moved.motion.x, moved.motion.y, moved.motion.xrel, moved.motion.yrel) = (100, 80, 10, 20);
        SdlInput.Take(moved, window);
        var pressed = new SDL_Event { type = (uint)SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN };
        (pressed.button.button, pressed.button.down, pressed.button.x, pressed.button.y) = (3, true, 100, 80);
        SdlInput.Take(pressed, window);
        game.Step();

        Assert.True(Keyboard.WentDown(Keys.Y));
        Assert.Equal("é中😀", Keyboard.Typed.ToString());
        Assert.Equal((new(100, 400), new(10, -20)), (Mouse.Position, Mouse.Movement));
        Assert.True(Mouse.WentDown(MouseButton.Right));
        Assert.Equal("Y", Keyboard.Label(Keys.Y));
        Assert.Empty(game.Errors);
    }

    /// <summary>A laptop that was left in a pause stayed awake until its battery was empty.</summary>
    [Fact]
    public void TheScreenIsKeptOnOnlyForWhoeverPlays()
    {
        using var game = new HeadlessHost(new HostOptions { Width = 640, Height = 480 }, pictures: true);
        SdlInput.Begin();
        SdlInput.Follow();
        Assert.False(SDL_ScreenSaverEnabled());
        game.Step(frameTime: 600);
        SdlInput.Follow();
        Assert.True(SDL_ScreenSaverEnabled());
        SdlInput.Take(Key(SDL_Scancode.SDL_SCANCODE_Y, down: true), GameWindow.Current!);
        game.Step();
        SdlInput.Follow();
        Assert.False(SDL_ScreenSaverEnabled());
    }

    /// <summary>An input method offers its characters beside the field, not in a corner of the window.</summary>
    [Fact]
    public void TheSystemKnowsWhereThePlayerWrites()
    {
        using var game = new HeadlessHost(new HostOptions { Width = 1920, Height = 1080 }, pictures: true);
        var window = GameWindow.Current!;
        SdlInput.Begin();
        var ground = new SceneObject("Sheet").Add<Sheet>().Object.GetOrAdd<Area>();
        var field = ground.Add<TextEntry>("Name");
        field.Area.SetFromTop(400, 300, 500, 60);
        game.Step();
        field.Begin();
        SdlInput.Follow();
        SDL_Rect place;
        Assert.True(SDL_GetTextInputArea(window.Handle, &place, null));
        Assert.Equal((400, 300, 500, 60), (place.x, place.y, place.w, place.h));
    }

    [Fact]
    public void AltAndEnterFillTheScreenAndPressNothing()
    {
        using var game = new HeadlessHost(new HostOptions { Width = 64, Height = 64 }, pictures: true);
        foreach (bool down in (ReadOnlySpan<bool>)[true, false])
        {
            var news = Key(SDL_Scancode.SDL_SCANCODE_RETURN, down);
            news.key.mod = SDL_Keymod.SDL_KMOD_LALT;
            SdlInput.Take(news, GameWindow.Current!);
        }

        game.Step();
        Assert.Equal((true, false), (Keyboard.WentDown(Keys.F11), Keyboard.WentDown(Keys.Enter)));
    }

    [Theory]
    [InlineData(0.4, 1)] // some desktops hand on a quick tap twice
    [InlineData(60, 2)]
    public void AQuickTapIsOneClick(double pause, int wanted)
    {
        using var game = new HeadlessHost(new HostOptions { Width = 64, Height = 64 }, pictures: true);
        ulong now = 5_000_000_000;
        for (int tap = 0; tap < 2; tap++, now += (ulong)(pause * 1e6))
        {
            foreach (bool down in (ReadOnlySpan<bool>)[true, false])
            {
                var news = new SDL_Event { type = (uint)(down ? SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN : SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP) };
                (news.button.button, news.button.down, news.button.timestamp) = (1, down, now);
                SdlInput.Take(news, GameWindow.Current!);
            }
        }

        int presses = 0;
        game.Step();
        foreach (var news in InputFeed.Events)
            presses += news.Kind == InputEventKind.Down ? 1 : 0;

        Assert.Equal(wanted, presses);
    }

    [Fact]
    public void APadIsPluggedPushedShakenAndPulledOut()
    {
        using var game = new HeadlessHost(new HostOptions { Width = 64, Height = 64 }, pictures: true);
        SDL_SetHint(SDL_HINT_JOYSTICK_ALLOW_BACKGROUND_EVENTS, "1");
        SdlInput.Begin();
        var id = Attach(SDL_JoystickType.SDL_JOYSTICK_TYPE_GAMEPAD);
        Pump(game);
        var pad = Assert.Single(Pads.Connected);
        var device = SDL_GetGamepadJoystick(SDL_GetGamepadFromID(id));

        SDL_SetJoystickVirtualAxis(device, 0, -32768);
        SDL_SetJoystickVirtualAxis(device, 1, -32768);
        SDL_SetJoystickVirtualButton(device, 0, true);
        Pump(game);
        Assert.True(pad.WentDown(PadButton.South) && pad.RawButtons[0]);
        Assert.True(pad.Axis(PadAxis.LeftX) < -0.7f && pad.Axis(PadAxis.LeftY) > 0.7f);
        Assert.Equal("A", pad.Label(PadButton.South));

        rumbles = 0;
        pad.Rumble(1, 0.5f, 0.2f);
        Assert.Equal(1, rumbles);

        SDL_DetachVirtualJoystick(id);
        Pump(game);
        Assert.Empty(Pads.Connected);
        Assert.False(pad.IsConnected || pad.IsDown(PadButton.South));
        pad.Rumble(1, 1, 1);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void ASteeringWheelIsAPadToo()
    {
        using var game = new HeadlessHost(new HostOptions { Width = 64, Height = 64 }, pictures: true);
        SDL_SetHint(SDL_HINT_JOYSTICK_ALLOW_BACKGROUND_EVENTS, "1");
        SdlInput.Begin();
        var id = Attach(SDL_JoystickType.SDL_JOYSTICK_TYPE_WHEEL);
        Pump(game);
        var wheel = Assert.Single(Pads.Connected);
        var device = SDL_GetGamepadJoystick(SDL_GetGamepadFromID(id));
        SDL_SetJoystickVirtualAxis(device, 0, 32767);
        SDL_SetJoystickVirtualAxis(device, 2, -32768); // the pedal is down
        SDL_SetJoystickVirtualAxis(device, 3, 32767);
        Pump(game);
        Assert.Equal((1, 1, 0), (wheel.Axis(PadAxis.LeftX), wheel.Axis(PadAxis.RightTrigger), wheel.Axis(PadAxis.LeftTrigger)));
        SDL_DetachVirtualJoystick(id);
    }

    private static SDL_JoystickID Attach(SDL_JoystickType type)
    {
        var description = new SDL_VirtualJoystickDesc
        {
            version = (uint)sizeof(SDL_VirtualJoystickDesc),
            type = (ushort)type,
            naxes = 6,
            nbuttons = 15,
            Rumble = &OnRumble
        };
        return SDL_AttachVirtualJoystick(&description);
    }

    private static void Pump(HeadlessHost game)
    {
        // A change of the device is told by the second look.
        for (int look = 0; look < 2; look++)
        {
            SDL_Event what;
            while (SDL_PollEvent(&what))
                SdlInput.Take(what, GameWindow.Current!);
        }

        game.Step();
    }

    private static SDL_Event Key(SDL_Scancode place, bool down, bool repeat = false)
    {
        var what = new SDL_Event { type = (uint)(down ? SDL_EventType.SDL_EVENT_KEY_DOWN : SDL_EventType.SDL_EVENT_KEY_UP) };
        (what.key.scancode, what.key.down, what.key.repeat) = (place, down, repeat);
        return what;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static SDLBool OnRumble(nint data, ushort slow, ushort fast)
    {
        rumbles++;
        return true;
    }
}
