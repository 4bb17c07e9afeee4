using Kerbline.Engine.Physics;

namespace Kerbline.Engine.Drawing;

/// <summary>Height of the ground below the camera: wet roads mirror there, and lamps light it.</summary>
internal sealed class GroundLevel
{
    /// <summary>Metres; a kerb must not move the mirror.</summary>
    private const float step = 0.3f, deepest = 200;

    private readonly Hit[] hits = new Hit[8];
    private float height;

    public float Below(Vector3 eye)
    {
        int count = Casts.Ray(eye, -Vector3.UnitY, deepest, LayerSet.All, hits);
        for (int i = 0; i < count; i++)
        {
            if (!hits[i].Collider.Object.Fixed)
                continue;

            if (Math.Abs(hits[i].Point.Y - height) > step)
                height = hits[i].Point.Y;

            break;
        }

        return height;
    }
}
