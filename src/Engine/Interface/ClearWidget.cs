namespace Kerbline.Engine.Interface;

/// <summary>Takes pointers where nothing is to be seen. However large it is, drawing it costs nothing.</summary>
public abstract class ClearWidget : Widget
{
    protected internal sealed override void Paint(Painter painter, Vector2 size) { }
}
