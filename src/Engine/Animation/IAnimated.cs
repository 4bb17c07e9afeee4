namespace Kerbline.Engine.Animation;

/// <summary>Takes part in the animation stage while it works.</summary>
internal interface IAnimated
{
    void Advance();
}
