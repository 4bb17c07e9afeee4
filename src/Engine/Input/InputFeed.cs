using System.Runtime.InteropServices;

namespace Kerbline.Engine.Input;

/// <summary>
/// The way of all input into the game: devices and robots write events here at any time of the frame, and the next frame begins
/// with them.
/// </summary>
internal static class InputFeed
{
    /// <summary>
    /// What this frame began with, in order. Pointers walk through it, so that a press counts where it happened, however far the
    /// mouse went on in the same frame.
    /// </summary>
    public static ReadOnlySpan<InputEvent> Events => CollectionsMarshal.AsSpan(events.Value);

    public static void Write(InputEvent news)
    {
        var waiting = coming.Value;
        if (waiting.Count > 0 && Joins(CollectionsMarshal.AsSpan(waiting)[^1], ref news))
            waiting[^1] = news;
        else
            waiting.Add(news);
    }

    /// <summary>Takes over what has arrived since the last frame: what went down and up in this frame is known after it.</summary>
    public static void BeginFrame()
    {
        (events.Value, coming.Value) = (coming.Value, events.Value);
        coming.Value.Clear();

        Bindings.BeginFrame();
        Keyboard.BeginFrame();
        Mouse.BeginFrame();
        TouchScreen.BeginFrame();
        Pads.BeginFrame();

        foreach (ref var news in CollectionsMarshal.AsSpan(events.Value))
        {
            if (Bindings.TakesForListener(news) || TouchScreen.Ignores(news))
            {
                news = default;
                continue;
            }

            InputDevices.Notice(news);
            Keyboard.Apply(news);
            Mouse.Apply(news);
            TouchScreen.Apply(news);
            Pads.Apply(news);
        }

        InputDevices.EndFrame();
    }

    /// <summary>
    /// A mouse may tell a thousand places a second. Of a run of them only the last place and the whole way count.
    /// </summary>
    private static bool Joins(in InputEvent last, ref InputEvent news)
    {
        if (news.Kind != last.Kind || news.Finger != last.Finger)
            return false;

        bool joins = news.Kind is InputEventKind.MouseMoved or InputEventKind.WheelTurned ||
            news is { Kind: InputEventKind.Finger, Phase: TouchPhase.Moved } && last.Phase == TouchPhase.Moved;

        if (joins)
            news.Movement += last.Movement;

        return joins;
    }

    private static readonly PerRun<List<InputEvent>> events = new(() => new(64));
    private static readonly PerRun<List<InputEvent>> coming = new(() => new(64));
}
