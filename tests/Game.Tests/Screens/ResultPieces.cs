using Kerbline.Engine.Hosting;
using Kerbline.Engine.Interface;
using Velmorin.UI;
using VirovovIror;
using VirovovIror.UI;

namespace Kerbline.Game.Tests.Screens;

public sealed class ResultPieces : IDisposable
{
    private readonly HeadlessHost game = new();
    private readonly Area page;

    public ResultPieces() => page = new SceneObject("Page").Add<Sheet>().Object.GetOrAdd<Area>();

    public void Dispose() => game.Dispose();

    [Fact]
    public void NumbersRunFastAtFirstAndEndExactly()
    {
        var label = page.Add<Label>("Number");
        var shown = new List<int>();
        var counting = FrameTasks.Run(CountUps.AnimateText(0, 1000, label, TextUtils.IntFormater, 0.5f, "+"));
        while (!counting.IsDone)
        {
            shown.Add(int.Parse(label.text.Replace("+", "").Replace(",", "")));
            game.Step();
        }

        Assert.Equal("+1,000", label.text);
        Assert.True(shown[shown.Count / 2] > 900, string.Join(' ', shown));
        Assert.Equal(shown.Order(), shown);
        Assert.True(FrameTasks.Run(CountUps.AnimateText(0, 7, label, TextUtils.IntFormater, 0, "")).IsDone); // at once
        Assert.Equal("7", label.text);
    }

    [Fact]
    public void ACoinFliesFromOnePlaceToTheOtherAndIsGone()
    {
        var (start, finish, coin) = (page.Add<Area>("Start"), page.Add<Area>("Finish"), page.Add<PlateWidget>("Coin"));
        (start.Position, finish.Position) = (new Vector2(0, 0), new Vector2(100, 60));
        game.Step();
        var flight = coin.Object.Add<CashAnimator>(made => (made.movedRect, made.image) = (coin.Area, coin));
        flight.Init(start, finish, time: 1, random: 0);
        Assert.Equal(0, coin.Color.A);
        game.Step(31);
        Assert.Equal(new Vector2(50, 30), coin.Area.Position - start.Position, (a, b) => Vector2.Distance(a, b) < 1);
        Assert.Equal(1, coin.Color.A, 0.01f);

        Clock.Scale = 0;
        game.Step(100);
        Assert.True(coin.IsAlive);
        Clock.Scale = 1;
        game.Step(32);
        Assert.False(coin.IsAlive);
    }

    [Fact]
    public void StarsAreShownOfSoManyAndFadeWithTheirTitle()
    {
        var title = page.Add<Label>("Title");
        var count = page.Add<Label>("Count");
        (title.Color, count.Color) = (new Color(1, 0, 0, 0.5f), Color.White);
        var display = page.Object.Add<StarDisplay>(made => (made.titleFont, made.starCountFont) = (title, count));
        display.StarMax = 3;
        Assert.Equal("0/3", count.text);
        display.StarCount = 2;
        Assert.Equal("2/3", count.text);
        display.Opacity = 1.7f;
        Assert.Equal((1, 0.5f), (display.Opacity, title.Color.A));
        display.Opacity = -0.2f;
        Assert.Equal((0, 0), (title.Color.A, count.Color.A));
        display.ResetColor();
        Assert.Equal((0.5f, 1), (title.Color.A, count.Color.A));
    }
}
