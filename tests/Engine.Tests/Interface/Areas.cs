using Kerbline.Engine.Hosting;
using Kerbline.Engine.Interface;

namespace Kerbline.Engine.Tests.Interface;

public class Areas
{
    [Theory]
    [InlineData(1280, 720, 1920, 1080)]
    [InlineData(2520, 1080, 2520, 1080)] // wider: more room at the sides
    [InlineData(1024, 768, 1920, 1440)] // narrower: the designed width still fits
    [InlineData(1, 1, 1920, 1920)] // resized to nothing
    public void ASheetFollowsTheWindow(int width, int height, float unitsWide, float unitsHigh)
    {
        using var game = new HeadlessHost(new HostOptions { Width = width, Height = height });
        var sheet = new SceneObject("Screen").Add<Sheet>();
        var ground = sheet.Object.Get<Area>()!;
        var corner = ground.Add<Area>("Upper right");
        (corner.LowerAnchor, corner.UpperAnchor, corner.Pivot) = (Vector2.One, Vector2.One, Vector2.One);
        (corner.Position, corner.Size) = (new Vector2(-48, -32), new Vector2(72, 92));
        var whole = ground.Add<Area>("Whole");
        whole.Fill(new Margins(64, 40, 60, 20));
        game.Step();

        Near(new Vector2(unitsWide, unitsHigh), sheet.Size);
        Near(new Vector2(unitsWide - 124, unitsHigh - 60), whole.Size);
        var place = corner.Transform.Position;
        Near(new Vector2(width - 48 * sheet.Scale, height - 32 * sheet.Scale), new Vector2(place.X, place.Y));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void OffsetsPivotsAndFixedSidesAgree()
    {
        using var game = new HeadlessHost();
        var ground = MakeSheet();
        var area = ground.Add<Area>("Part");
        area.SetFromTop(48, 32, 400, 208);
        Near(new Vector2(48, -240), area.LowerOffset);
        Near(new Vector2(400, 208), area.Size);

        var before = area.Position;
        area.Pivot = Vector2.Zero; // keeps the position, so the area moves
        Assert.Equal(before, area.Position);
        Near(new Vector2(248, -136), area.LowerOffset);

        area.UpperAnchor = Vector2.One;
        area.LowerAnchor = Vector2.Zero;
        (area.LowerOffset, area.UpperOffset) = (new Vector2(10, 20), new Vector2(-30, -40));
        Near(new Vector2(10, 20), area.LowerOffset);
        Near(new Vector2(1880, 1020), area.Size);
    }

    [Fact]
    public void WritingTheTransformMovesTheArea()
    {
        using var game = new HeadlessHost();
        var ground = MakeSheet();
        var coin = ground.Add<Area>("Coin");
        game.Step();
        coin.Transform.Position = new Vector3(100, 50, 0);
        game.Step(3);
        Assert.Equal(100, coin.Transform.Position.X, 0.01f);
        Near(new Vector2(100, 50) * 1.5f - new Vector2(960, 540), coin.Position);
    }

    [Fact]
    public void TurnedMirroredAndClippedElementsAreFoundWhereTheyAreSeen()
    {
        using var game = new HeadlessHost();
        var ground = MakeSheet();
        var list = ground.Add<Area>("List");
        list.Clips = true;
        list.Size = new Vector2(300, 300);
        var low = list.Add<PlateWidget>("Low");
        low.Area.Size = new Vector2(400, 100);
        var high = list.Add<PlateWidget>("High");
        high.Area.Size = new Vector2(200, 20);
        high.Transform.LocalAngles = new Vector3(0, 0, 90);
        high.Transform.LocalScale = new Vector3(-1, 1, 1);
        game.Step();

        Assert.Equal([high.Object, low.Object], FindAt(0, 0));
        Assert.Equal([high.Object], FindAt(0, 90)); // it stands upright
        Assert.Equal([low.Object], FindAt(90, 0));
        Assert.Empty(FindAt(180, 0)); // outside of the list
        Near(new Vector2(-90, 0), high.Area.ToLocal(Pixel(0, 90)));
        Near(Pixel(0, 90), high.Area.ToScreen(new Vector2(-90, 0)));

        list.Object.Add<ElementGroup>().Opacity = 0;
        game.Step();
        Assert.NotEmpty(FindAt(0, 0)); // invisible ones still stop pointers
        list.Object.Get<ElementGroup>()!.TakesPointers = false;
        game.Step();
        Assert.Empty(FindAt(0, 0));
    }

    [Fact]
    public void HigherAndModalSheetsComeFirst()
    {
        using var game = new HeadlessHost();
        var top = MakeSheet(order: 5).Add<PlateWidget>("Top");
        var bottom = MakeSheet(order: 1).Add<PlateWidget>("Bottom");
        game.Step();
        Assert.Equal([top.Object, bottom.Object], FindAt(0, 0));
        top.Area.Sheet!.Modal = true;
        Assert.Equal([top.Object], FindAt(0, 0));
    }

    internal static Area MakeSheet(int order = 0)
    {
        var screen = new SceneObject("Screen");
        screen.Add<Sheet>().Order = order;
        return screen.Get<Area>()!;
    }

    /// <summary>Units from the middle of the window.</summary>
    private static Vector2 Pixel(float x, float y) => new Vector2(x + 960, y + 540) / 1.5f;

    private static List<SceneObject> FindAt(float x, float y)
    {
        var found = new List<SceneObject>();
        SheetRenderer.FindAt(Pixel(x, y), found);
        return found;
    }

    private static void Near(Vector2 expected, Vector2 actual)
    {
        float tolerance = MathF.Max(0.01f, expected.Length() / 10_000);
        Assert.True((expected - actual).Length() < tolerance, $"{expected} expected, not {actual}");
    }
}
