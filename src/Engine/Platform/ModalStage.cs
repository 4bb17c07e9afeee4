using Kerbline.Engine.Hosting;
using Kerbline.Engine.Input;
using Kerbline.Engine.Interface;
using Kerbline.Engine.Sound;
using SkiaSharp;

namespace Kerbline.Engine;

/// <summary>Runs the modal surfaces, one after another.</summary>
internal sealed class ModalStage
{
    private readonly Queue<(ModalSurface Surface, Pending<bool> Operation)> waiting = new();
    private bool isOpen;

    /// <summary>True from the call that shows a surface until the last one has closed.</summary>
    public bool IsWanted => waiting.Count > 0;

    public Operation Add(ModalSurface surface)
    {
        var operation = new Pending<bool>();
        waiting.Enqueue((surface, operation));
        return operation;
    }

    /// <param name="seconds">Real time since the last turn.</param>
    public void Advance(float seconds)
    {
        var (surface, operation) = waiting.Peek();
        try
        {
            MainThread.Advance(); // answers that the surface waits for
            InputFeed.BeginFrame();
            if (!isOpen)
            {
                isOpen = true;
                surface.IsClosed = false; // it may come up a second time
                surface.Opened();
            }

            HandOverInput(surface);
            surface.Frame(seconds);
            SoundOutput.AdvanceAtRest();
            if (!surface.IsClosed)
                return;

            Leave();
            operation.Finish(true);
        }
        catch (Exception error)
        {
            // Nothing else runs now, so a faulty surface must not stay.
            Journal.Error(error);
            Leave();
            operation.Fail(error);
        }
    }

    /// <summary>The present surface alone, over the whole window.</summary>
    public void Draw(GameWindow window)
    {
        if (!isOpen)
            return;

        var target = WindowCanvas.Current;
        var canvas = target.Begin(window);
        float scale = window.PixelHeight / ModalSurface.Height;
        canvas.Clear(SKColors.Black);
        canvas.Save();
        canvas.Translate(0, window.PixelHeight);
        canvas.Scale(scale);
        target.Painter.Begin(canvas, Color.White);
        Guard.Run(() => waiting.Peek().Surface.Paint(target.Painter, new Vector2(window.PixelWidth / scale, ModalSurface.Height)));
        target.Painter.End();
        canvas.Restore();
        target.End(window);
    }

    private void Leave()
    {
        waiting.Dequeue().Surface.EndSound();
        isOpen = false;
    }

    private static void HandOverInput(ModalSurface surface)
    {
        foreach (var touch in TouchScreen.Touches)
        {
            if (touch.Phase == TouchPhase.Began)
                surface.Pressed(touch.Position * ModalSurface.Height / Display.Height);
        }

        if (Keyboard.LastDown is var key and not Keys.None)
            surface.KeyPressed(key);
    }
}
