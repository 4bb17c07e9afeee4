using Kerbline.Engine.Input;

namespace Kerbline.Engine.Interface;

/// <summary>
/// Hands pointers, keys and pads to elements and to things in the world. One component in the game does it, on an object that
/// survives scene loads; without it, or switched off, nothing reacts.
/// </summary>
public sealed class InterfaceInput : Component
{
    public static InterfaceInput? Current => throw new NotImplementedException();

    /// <summary>Units that a pointer moves before a press becomes a drag.</summary>
    public float DragWay { get; set; } = 5;

    /// <summary>
    /// The object that answers keys and pads, or null. Only interactive controls that can be seen keep it. Moves by keys, by
    /// pads, and by the mouse when it moves.
    /// </summary>
    public SceneObject? Focused { get; set; }

    public event Action<SceneObject?>? FocusChanged;

    /// <summary>What moves the focus. At first: arrows, WASD, cross and left stick.</summary>
    public void SetMoveSources(FocusMove direction, params ReadOnlySpan<InputSource> sources) => throw new NotImplementedException();

    /// <summary>What submits. At first: Enter, Space and the lower pad button.</summary>
    public void SetSubmitSources(params ReadOnlySpan<InputSource> sources) => throw new NotImplementedException();

    /// <summary>A pointer rests on an element or holds one; the press then does not belong to the world.</summary>
    public bool IsPointerOnInterface(int pointer = 0) => throw new NotImplementedException();

    /// <summary>All elements under a point of the window, topmost first. Clears the list.</summary>
    public void GetElementsAt(Vector2 screen, List<SceneObject> found) => throw new NotImplementedException();

    /// <summary>Pointer, key and focus events of this frame.</summary>
    internal static void Advance() { }

    /// <summary>Ends all presses and drags without clicks, for instance when a window covers everything.</summary>
    public void ReleaseAll() => throw new NotImplementedException();
}
