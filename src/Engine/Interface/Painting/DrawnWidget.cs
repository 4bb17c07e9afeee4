namespace Kerbline.Engine.Interface;

/// <summary>One widget in the drawing order of its sheet, with all that the objects above it say.</summary>
/// <param name="ToSheet">From the lower left corner of its area to that of the sheet, in units.</param>
/// <param name="ToPanel">From there to the middle of the panel in which it is painted.</param>
/// <param name="Opacity">Of the groups between it and the panel.</param>
/// <param name="Clip">Number of the innermost clip around it; -1: none.</param>
internal readonly record struct DrawnWidget(
    Widget Widget, Matrix3x2 ToSheet, Matrix3x2 ToPanel, Vector2 Size, float Opacity, int Clip, bool TakesPointers);

/// <param name="Panel">Number of the panel in which it cuts; what lies in inner panels is cut with them.</param>
/// <param name="Outer">Number of the next clip around this one; -1: none.</param>
internal readonly record struct DrawnClip(
    Matrix3x2 ToSheet, Matrix3x2 ToPanel, Vector2 Size, float Radius, int Panel, int Outer);

/// <summary>A part of the sheet that is painted once and then moved and faded as a whole: the sheet itself, or a group.</summary>
/// <param name="Picture">What was painted; it outlives this frame.</param>
/// <param name="ToOuter">Place in the panel around it.</param>
/// <param name="First">Number of its first widget; they follow each other up to <see cref="End"/>.</param>
/// <param name="Clip">Innermost clip around the whole.</param>
internal readonly record struct DrawnPanel(
    PanelPicture Picture, Matrix3x2 ToOuter, float Opacity, int First, int End, int Clip);
