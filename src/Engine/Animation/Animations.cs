namespace Kerbline.Engine.Animation;

/// <summary>Moves all that is animated on by one frame.</summary>
internal static class Animations
{
    public static void Advance() { }
}
