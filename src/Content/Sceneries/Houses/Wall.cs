using Kerbline.Engine.Drawing;

namespace Kerbline.Content.Sceneries.Houses;

/// <summary>One side of a house: runs from left to right as seen from outside.</summary>
internal readonly record struct Wall(Vector2 From, Vector2 To)
{
    public float Length => Vector2.Distance(From, To);

    public Vector2 Along => Vector2.Normalize(To - From);

    /// <summary>Outwards.</summary>
    public Vector3 Normal
    {
        get
        {
            var along = Along;
            return new Vector3(along.Y, 0, -along.X);
        }
    }

    /// <param name="along">Metres from the left end.</param>
    /// <param name="out_">Metres in front of the wall.</param>
    public Vector3 At(float along, float height, float out_ = 0)
    {
        var place = From + Along * along;
        return new Vector3(place.X, height, place.Y) + Normal * out_;
    }

    /// <summary>Windows or shops side by side.</summary>
    public int Count(float width) => Math.Max(1, (int)MathF.Round(Length / width));

    /// <param name="picture">Part of the wall's picture that it shows; 1 is 6 metres or two floors.</param>
    public void Add(MeshBuilder mesh, Finish finish, float bottom, float top, Rect picture, float lightBelow = 1,
        float lightAbove = 1) =>
        Add(mesh, finish, 0, Length, bottom, top, 0, picture, lightBelow, lightAbove);

    public void Add(MeshBuilder mesh, Finish finish, float left, float right, float bottom, float top, float out_,
        Rect picture, float lightBelow = 1, float lightAbove = 1)
    {
        var normal = Normal;
        int first = Corner(At(left, bottom, out_), 0, 0, lightBelow);
        Corner(At(left, top, out_), 0, 1, lightAbove);
        Corner(At(right, top, out_), 1, 1, lightAbove);
        Corner(At(right, bottom, out_), 1, 0, lightBelow);
        mesh.Triangle(first, first + 1, first + 2);
        mesh.Triangle(first, first + 2, first + 3);

        int Corner(Vector3 at, float x, float y, float light) => mesh.Vertex(new Vertex(at, normal, finish)
        {
            Place = new(picture.X + picture.Width * x, picture.Y + picture.Height * y),
            Daylight = light
        });
    }

    /// <summary>A beam along the wall: front, both ends, top and bottom.</summary>
    public void Beam(MeshBuilder mesh, Finish finish, float left, float right, float bottom, float top, float out_,
        float from = 0)
    {
        Vector3 a = At(left, bottom, out_), b = At(left, top, out_), c = At(right, top, out_), d = At(right, bottom, out_);
        Vector3 e = At(left, bottom, from), f = At(left, top, from), g = At(right, top, from), h = At(right, bottom, from);
        mesh.Finish = finish;
        mesh.Quad(a, b, c, d);
        mesh.Quad(b, f, g, c);
        mesh.Quad(e, a, d, h);
        mesh.Quad(e, f, b, a);
        mesh.Quad(d, c, g, h);
    }
}
