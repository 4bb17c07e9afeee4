using Kerbline.Engine.Drawing;

namespace Kerbline.Content.Vehicles.Bodies;

/// <summary>Makes the quads that show what lies behind.</summary>
internal static class MirrorQuads
{
    /// <param name="towards">Point that the glass is turned to half the way; null: straight backwards.</param>
    public static MirrorModel Make(MirrorSide side, Vector3 place, Vector2 size, Vector3? towards)
    {
        var backwards = -Vector3.UnitZ;
        // A mirror stands between the two directions that it joins.
        if (towards is { } eyes) backwards = Vector3.Normalize(backwards + Vector3.Normalize(eyes - place) * 0.8f);
        float yaw = MathF.Atan2(backwards.X, backwards.Z), pitch = -MathF.Asin(backwards.Y);
        var builder = new MeshBuilder { Finish = new Finish(Color.White) };
        Vector3 right = new(size.X / 2, 0, 0), up = new(0, size.Y / 2, 0);
        // Seen from its front, local right is on the left.
        int first = builder.Vertex(Corner(-right - up, 0, 0));
        builder.Vertex(Corner(-right + up, 0, 1));
        builder.Vertex(Corner(right + up, 1, 1));
        builder.Vertex(Corner(right - up, 1, 0));
        builder.Triangle(first, first + 2, first + 1);
        builder.Triangle(first, first + 3, first + 2);
        return new(side, builder.Build($"Mirror {side}"), place, Quaternion.CreateFromYawPitchRoll(yaw, pitch, 0), size);

        static Vertex Corner(Vector3 place, float x, float y) =>
            new(place, Vector3.UnitZ, new Finish(Color.White)) { Place = new(x, y) };
    }
}
