using Kerbline.Engine.Drawing;

namespace Kerbline.Engine.Tests.Drawing;

public class SolidLettersTests
{
    [Fact]
    public void EachLetterShowsItsPartOfThePicture()
    {
        byte[] picture = SolidLetters.Paint();
        foreach (char letter in "ABCDEFGHIJKLMNOPQRSTUVWXYZ0123456789-.&'")
        {
            var ink = Ink(picture, letter.ToString());
            Assert.InRange(ink.Average(), 0.02, 0.75);
        }

        var (o, i) = (Ink(picture, "O"), Ink(picture, "I"));
        Assert.True(o[o.Length / 2] < 0.1f && i[i.Length / 2] > 0.9f, "an O has a hole, an I has none");
    }

    /// <summary>Near and from afar, alone and as a part of merged scenery: dark on the board, which stays white beside them.</summary>
    [Theory]
    [InlineData(6, false)]
    [InlineData(30, false)]
    [InlineData(6, true)]
    public void LettersAreSeenOnTheirBoard(float distance, bool isMerged)
    {
        using var studio = new Studio();
        studio.Camera.FieldOfView = 12;
        studio.Air.ToSun = new Vector3(0, 1, -1);
        var builder = new MeshBuilder { Finish = new Finish(Color.White) };
        builder.Box(new Vector3(0, 0, 0.1f), new Vector3(3, 1, 0.2f));
        builder.Finish = new Finish(Color.Black);
        SolidLetters.Add(builder, "I I", Vector3.Zero with { Z = -0.01f }, Vector3.UnitX, Vector3.UnitY, 0.9f);
        var street = new SceneObject("Street") { Fixed = true, Transform = { Position = new Vector3(0, 0, distance) } };
        street.Add<Model>(model => (model.Mesh, model.Material) = (builder.Build("Board"), new Material(Shading.Solid)));
        if (isMerged)
            Scenery.Merge(street);

        var shot = studio.Shoot();
        shot.Save($"letters {distance} {isMerged}");
        float aside = (SolidLetters.Width("I I", 0.9f) - SolidLetters.Width("I", 0.9f)) / 2, white = Light(0);
        Assert.True(white > 0.6f && Light(aside) < 0.6f * white && Light(-aside) < 0.6f * white, $"{Light(-aside)} {white} {Light(aside)}");

        float Light(float x) => shot.Light(studio.At(new Vector3(x, 0, distance)));
    }

    /// <summary>At points all over the letter's field, from the lower left: 0 to 1.</summary>
    private static float[] Ink(byte[] picture, string letter)
    {
        const int across = 41;
        var builder = new MeshBuilder();
        SolidLetters.Add(builder, letter, Vector3.Zero, Vector3.UnitX, Vector3.UnitY, 1);
        var (from, to) = (builder.Vertices[0], builder.Vertices[2]);
        float width = SolidLetters.Width(letter, 1);
        var ink = new float[across * across];
        for (int point = 0; point < ink.Length; point++)
        {
            var place = new Vector2((point % across / (across - 1f) - 0.5f) * width, point / across / (across - 1f) - 0.5f);
            var share = (place - from.Position.AsVector2()) / (to.Position - from.Position).AsVector2();
            var at = from.Place + share * (to.Place - from.Place);
            ink[point] = picture[((int)(at.Y * SolidLetters.PictureHeight) * SolidLetters.PictureWidth + (int)(at.X * SolidLetters.PictureWidth)) * 4] / 255f;
        }

        return ink;
    }
}
