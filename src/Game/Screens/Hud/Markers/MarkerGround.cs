using Kerbline.Engine.Interface;

namespace VirovovIror.UI;

/// <summary>The part of the driving display on which markers lie that are made during a level.</summary>
public sealed class MarkerGround : Element;
