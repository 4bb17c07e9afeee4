namespace Kerbline.Engine.Drawing;

/// <summary>What a picture of the world is for.</summary>
internal enum DrawPurpose
{
    Camera,
    /// <summary>Only the depth, seen from the sun.</summary>
    Shadow,
    /// <summary>What a wet road mirrors: simple and small.</summary>
    Mirror
}
