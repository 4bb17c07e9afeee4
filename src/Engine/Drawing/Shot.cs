namespace Kerbline.Engine.Drawing;

/// <summary>One picture to take: what a <see cref="Camera"/> asks of the painter.</summary>
internal struct Shot
{
    public Viewpoint View;
    public LayerSet Sees;
    public Clearing Clearing;
    public Color Background;
    public PictureEffects Effects;
    public bool Haze;
    public Material? ReplaceAll;

    /// <inheritdoc cref="Camera.ClearWay"/>
    public float ClearWay;

    /// <summary>Nearer ends of single layers, null when there are none; 0: the usual end.</summary>
    public float[]? FarOfLayers;

    /// <summary>Pixels of the target, from the lower left.</summary>
    public int X, Y, Width, Height;

    /// <summary>What it sees counts for <see cref="Drawable.IsSeen"/>.</summary>
    public bool CountsAsViewer;

    /// <summary>The camera that shows most: for it detail levels change softly.</summary>
    public bool IsMain;
}
