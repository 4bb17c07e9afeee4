using SDL;
using static SDL.SDL_Scancode;

namespace Kerbline.Engine.Input;

/// <summary>Places on the keyboard, as the system counts them and as the game names them.</summary>
internal static class SdlKeys
{
    public static Keys Of(SDL_Scancode place) => place switch
    {
        >= SDL_SCANCODE_A and <= SDL_SCANCODE_Z => Keys.A + (int)(place - SDL_SCANCODE_A),
        >= SDL_SCANCODE_1 and <= SDL_SCANCODE_9 => Keys.Digit1 + (int)(place - SDL_SCANCODE_1),
        >= SDL_SCANCODE_F1 and <= SDL_SCANCODE_F12 => Keys.F1 + (int)(place - SDL_SCANCODE_F1),
        >= SDL_SCANCODE_KP_1 and <= SDL_SCANCODE_KP_9 => Keys.Pad1 + (int)(place - SDL_SCANCODE_KP_1),
        SDL_SCANCODE_0 => Keys.Digit0,
        SDL_SCANCODE_KP_0 => Keys.Pad0,
        SDL_SCANCODE_BACKSPACE => Keys.Backspace,
        SDL_SCANCODE_TAB => Keys.Tab,
        SDL_SCANCODE_RETURN => Keys.Enter,
        SDL_SCANCODE_ESCAPE => Keys.Escape,
        SDL_SCANCODE_SPACE => Keys.Space,
        SDL_SCANCODE_APOSTROPHE => Keys.Quote,
        SDL_SCANCODE_COMMA => Keys.Comma,
        SDL_SCANCODE_MINUS => Keys.Minus,
        SDL_SCANCODE_PERIOD => Keys.Period,
        SDL_SCANCODE_SLASH => Keys.Slash,
        SDL_SCANCODE_SEMICOLON => Keys.Semicolon,
        SDL_SCANCODE_EQUALS => Keys.Equal,
        SDL_SCANCODE_LEFTBRACKET => Keys.LeftBracket,
        SDL_SCANCODE_BACKSLASH or SDL_SCANCODE_NONUSHASH => Keys.Backslash,
        SDL_SCANCODE_RIGHTBRACKET => Keys.RightBracket,
        SDL_SCANCODE_NONUSBACKSLASH => Keys.Less, // beside the left Shift, where English keyboards have none
        SDL_SCANCODE_GRAVE => Keys.Backquote,
        SDL_SCANCODE_DELETE => Keys.Delete,
        SDL_SCANCODE_UP => Keys.Up,
        SDL_SCANCODE_DOWN => Keys.Down,
        SDL_SCANCODE_LEFT => Keys.Left,
        SDL_SCANCODE_RIGHT => Keys.Right,
        SDL_SCANCODE_HOME => Keys.Home,
        SDL_SCANCODE_END => Keys.End,
        SDL_SCANCODE_PAGEUP => Keys.PageUp,
        SDL_SCANCODE_PAGEDOWN => Keys.PageDown,
        SDL_SCANCODE_INSERT => Keys.Insert,
        SDL_SCANCODE_LSHIFT => Keys.LeftShift,
        SDL_SCANCODE_RSHIFT => Keys.RightShift,
        SDL_SCANCODE_LCTRL => Keys.LeftControl,
        SDL_SCANCODE_RCTRL => Keys.RightControl,
        SDL_SCANCODE_LALT => Keys.LeftAlt,
        SDL_SCANCODE_RALT => Keys.RightAlt,
        SDL_SCANCODE_LGUI => Keys.LeftSystem,
        SDL_SCANCODE_RGUI => Keys.RightSystem,
        SDL_SCANCODE_CAPSLOCK => Keys.CapsLock,
        SDL_SCANCODE_NUMLOCKCLEAR => Keys.NumLock,
        SDL_SCANCODE_SCROLLLOCK => Keys.ScrollLock,
        SDL_SCANCODE_PRINTSCREEN => Keys.PrintScreen,
        SDL_SCANCODE_PAUSE => Keys.Pause,
        SDL_SCANCODE_APPLICATION or SDL_SCANCODE_MENU => Keys.Menu,
        SDL_SCANCODE_KP_PERIOD => Keys.PadPeriod,
        SDL_SCANCODE_KP_DIVIDE => Keys.PadDivide,
        SDL_SCANCODE_KP_MULTIPLY => Keys.PadMultiply,
        SDL_SCANCODE_KP_MINUS => Keys.PadMinus,
        SDL_SCANCODE_KP_PLUS => Keys.PadPlus,
        SDL_SCANCODE_KP_ENTER => Keys.PadEnter,
        _ => Keys.None
    };

    /// <summary>The first place that has this name; searched, since it is asked once for each label.</summary>
    public static SDL_Scancode Of(Keys key)
    {
        for (var place = SDL_SCANCODE_A; place < SDL_SCANCODE_COUNT; place++)
        {
            if (Of(place) == key)
                return place;
        }

        return SDL_SCANCODE_UNKNOWN;
    }
}
