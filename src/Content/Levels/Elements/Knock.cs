using Kerbline.Engine.Physics;
using VirovovIror;

namespace Kerbline.Content.Levels.Elements;

/// <summary>The hollow sound of something light that a vehicle knocks over.</summary>
internal sealed class Knock : Behaviour
{
    /// <summary>m/s; softer touches are not heard.</summary>
    private const float Softest = 0.5f;

    protected override void ContactBegan(in Contact contact)
    {
        if (contact.Other.Object.Layer == Layers.Number(LayerNames.Vehicle) && contact.RelativeVelocity.Length() > Softest)
            Core.Audio?.Play("cone", Object);
    }
}
