using ImGuiNET;
using SDL;

namespace Kerbline.Engine.Developer;

/// <summary>The panels' names for keys and mouse buttons.</summary>
internal static class PanelKeys
{
    public static int? Of(SDLButton button) => button switch
    {
        SDLButton.SDL_BUTTON_LEFT => 0,
        SDLButton.SDL_BUTTON_RIGHT => 1,
        SDLButton.SDL_BUTTON_MIDDLE => 2,
        _ => null
    };

    /// <summary>Only those that panels react to; letters are for copying and pasting.</summary>
    public static ImGuiKey Of(SDL_Keycode key) => key switch
    {
        SDL_Keycode.SDLK_TAB => ImGuiKey.Tab,
        SDL_Keycode.SDLK_LEFT => ImGuiKey.LeftArrow,
        SDL_Keycode.SDLK_RIGHT => ImGuiKey.RightArrow,
        SDL_Keycode.SDLK_UP => ImGuiKey.UpArrow,
        SDL_Keycode.SDLK_DOWN => ImGuiKey.DownArrow,
        SDL_Keycode.SDLK_HOME => ImGuiKey.Home,
        SDL_Keycode.SDLK_END => ImGuiKey.End,
        SDL_Keycode.SDLK_BACKSPACE => ImGuiKey.Backspace,
        SDL_Keycode.SDLK_DELETE => ImGuiKey.Delete,
        SDL_Keycode.SDLK_RETURN => ImGuiKey.Enter,
        SDL_Keycode.SDLK_ESCAPE => ImGuiKey.Escape,
        SDL_Keycode.SDLK_SPACE => ImGuiKey.Space,
        >= SDL_Keycode.SDLK_A and <= SDL_Keycode.SDLK_Z => ImGuiKey.A + (int)(key - SDL_Keycode.SDLK_A),
        _ => ImGuiKey.None
    };
}
