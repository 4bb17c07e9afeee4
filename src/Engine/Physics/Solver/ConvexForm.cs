using Jitter2.Collision.Shapes;

namespace Kerbline.Engine.Physics;

/// <summary>A form without dents. The library wants a shape object of its own for each use.</summary>
internal sealed class ConvexForm(Func<RigidBodyShape> make) : ShapeForm
{
    public RigidBodyShape Make() => make();
}
