using Kerbline.Engine.Interface;
using Velmorin.Events;

namespace VirovovIror.Traffic;

/// <summary>Stands for a thing: over the town for maps to paint it, or on the dial of the radar.</summary>
public class MRRadarPointer : Behaviour
{
    private MRObjectDetectedOnRadar? _objectPointed;

    /// <summary>It stays above the thing.</summary>
    public bool updatePosition;

    /// <summary>The radar switches all of them together.</summary>
    public PointerFace[] drawnParts = [];

    public MRObjectDetectedOnRadar? ObjectPointed
    {
        get => _objectPointed.Alive();
        set
        {
            _objectPointed = value;
            updatePosition = value is { updateRadarPosition: true };
        }
    }

    public bool IsShown => ObjectPointed is { IsShown: true } && drawnParts is [{ Enabled: true }, ..];

    [Callable]
    public void AllowUpdatePosition(bool allowed) => updatePosition = allowed;

    /// <param name="painter">Of a map.</param>
    /// <param name="place">On its paper.</param>
    /// <param name="map">Whose scale and turn count.</param>
    public void Paint(Painter painter, Vector2 place, ITownMap map)
    {
        if (ObjectPointed is not { } pointed)
            return;

        painter.Move(place);
        foreach (var part in drawnParts)
            part.Paint(painter, pointed, map);

        painter.Back();
    }

    /// <summary>After the thing has moved.</summary>
    protected override void LateFrame()
    {
        if (updatePosition && ObjectPointed is { IsShown: true } pointed)
            Transform.Position = pointed.Transform.Position with { Y = Transform.Position.Y };
    }
}
