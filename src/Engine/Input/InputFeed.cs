namespace Kerbline.Engine.Input;

/// <summary>
/// The way of all input into the game: devices and robots write events here at any time of the frame, and the next frame begins
/// with them.
/// </summary>
internal static class InputFeed
{
    /// <summary>Takes over what has arrived since the last frame: what went down and up in this frame is known after it.</summary>
    public static void BeginFrame() { }
}
