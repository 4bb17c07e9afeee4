using Kerbline.Engine.Interface;

namespace Kerbline.Content.Screens.Kit;

/// <summary>Tells the marks of the focus how to lie round a control.</summary>
public interface IFocusShape
{
    /// <summary>The part that is marked, for instance the knob of a slider.</summary>
    Area MarkedArea { get; }

    /// <summary>Units between the part and the marks.</summary>
    float MarkGap { get; }

    /// <summary>Corners of the part itself.</summary>
    float MarkRadius { get; }
}
