namespace Kerbline.Content.People.Shapes;

/// <summary>A level oval: half of its width and depth, and how far its middle lies ahead. Metres.</summary>
internal readonly record struct Ring(float Height, float Side, float Front, float Ahead = 0)
{
    /// <param name="angle">Radians; 0 is the front, a quarter turn the right side.</param>
    /// <param name="square">0 is oval, 1 a box.</param>
    public Vector3 At(float angle, float square = 0)
    {
        var (sine, cosine) = MathF.SinCos(angle);
        float wider = Maths.Lerp(1, 1 / MathF.Max(MathF.Abs(sine), MathF.Abs(cosine)), square);
        return new Vector3(sine * Side * wider, Height, cosine * Front * wider + Ahead);
    }

    public static Ring Mix(Ring from, Ring to, float share) => new(Maths.Lerp(from.Height, to.Height, share),
        Maths.Lerp(from.Side, to.Side, share), Maths.Lerp(from.Front, to.Front, share), Maths.Lerp(from.Ahead, to.Ahead, share));
}
