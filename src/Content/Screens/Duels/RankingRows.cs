using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Content.Screens.People;
using Kerbline.Engine.Interface;
using OBRIN;

namespace Kerbline.Content.Screens.Duels;

/// <summary>Rows of rankings: place, picture, name, flag, medal, prize and points; on the page of rankings also rank and league.</summary>
internal static class RankingRows
{
    private static readonly PlateStyle mine = new(Palette.Info.WithAlpha(0.2f)) { Radius = Style.ListRadius, Edge = Palette.Info, EdgeWidth = 2 };
    private static readonly PlateStyle plain = new(Color.White.WithAlpha(0.045f)) { Radius = Style.ListRadius };

    /// <summary>An element for lists. A press opens the player's page.</summary>
    public static (string Name, Action<SceneObject> Build) Element(string name, float width, float height) => (name, root =>
    {
        root.GetOrAdd<Area>().Size = new Vector2(width, height);
        var button = root.GetOrAdd<Area>().Card("Row").Covering();
        button.look = ButtonLook.ListRow;
        button.Dress();
        root.Add<LeaderboardsPanelExtension>(panel =>
        {
            Fill(button.Area, panel, height, hasPrizes: true);
            button.Do(panel.StatsButton);
        });
    }
    );

    /// <summary>The same as a part of a page, without a button.</summary>
    public static LeaderboardsPanelExtension RankingRow(this Area parent, float height, bool hasPrizes = false)
    {
        var plate = parent.Add<PlateWidget>("Row");
        plate.Style = plain;
        return plate.Object.Add<LeaderboardsPanelExtension>(panel => Fill(plate.Area, panel, height, hasPrizes));
    }

    /// <summary>For a ranking that stands alone: with what the places bring and when.</summary>
    public static (string Name, Action<SceneObject> Build) SingleElement(string name, float width, float height) => (name, root =>
    {
        root.GetOrAdd<Area>().Size = new Vector2(width, height);
        var button = root.GetOrAdd<Area>().Card("Row").Covering();
        button.look = ButtonLook.ListRow;
        button.Dress();
        root.Add<RankingPanelExtension>(panel =>
        {
            Fill(button.Area, panel, height);
            button.Do(panel.StatsButton);
        });
    }
    );

    /// <summary>The player's own row above such a list.</summary>
    public static RankingPanelExtension TopRow(this Area parent, float height)
    {
        var plate = parent.Add<PlateWidget>("Own row");
        plate.Style = plain;
        return plate.Object.Add<RankingPanelExtension>(panel =>
        {
            panel.isTopUserRankingPanel = true;
            Fill(plate.Area, panel, height);
        });
    }

    private static void Fill(Area line, RankingPanelExtension panel, float height)
    {
        panel.platformSprites = PeoplePictures.Platforms;
        panel.regularFrame = Frame("Regular", plain).Object;
        panel.mine = Frame("Mine", mine).Object;
        float side = MathF.Round(height * 0.74f);
        var row = line.Row(18).Covering(new Margins(12, 0, 24, 0));
        panel.rankText = row.Text("", TextStyles.Strong(46), Palette.SoftText).Wish(96);
        panel.rankText.Align = TextAlign.Centre;
        panel.pictureImage = row.Add<Portrait>("Face").Wish(side, side);
        panel.nameText = row.Text("", Style.Bold with { Size = 29 }).OfPlayer().Wish(least: 0);
        panel.flag = row.Add<PictureWidget>("Flag").Wish(33, 22);
        panel.flag.TakesPointer = false;
        panel.partner = row.Icon(Icons.Wheel, Palette.SoftText).Wish(26, 26);
        panel.platformImage = row.Add<PictureWidget>("Platform").Wish(28, 28);
        panel.platformImage.TakesPointer = false;
        panel.platformIconParent = panel.platformImage.Object;
        panel.infoButton = row.IconButton(Icons.Information).Wish(52, 52).Do(panel.InfoButton).Object;
        row.Spring();
        var reward = row.Row(8).Wish(width: 260, height: 40);
        reward.Add<Coin>("Coin").Wish(34, 34);
        panel.rewardAmountText = reward.Text("", Style.Value with { Size = 30 }, Palette.Main).Wish(least: 0);
        panel.rewardTimeText = reward.Text("", Style.Soft, Palette.SoftText).Wish(least: 0);
        panel.reward = reward.Object;
        panel.highscoreText = row.Text("", TextStyles.Strong(40)).Wish(130);
        panel.highscoreText.Align = TextAlign.Right;

        Widget Frame(string name, PlateStyle style)
        {
            var frame = line.Frame(name, Color.Clear, Color.Clear, 0);
            frame.Style = style;
            frame.Object.Add<LayoutSize>(size => size.Ignored = true);
            return frame;
        }
    }

    private static void Fill(Area line, LeaderboardsPanelExtension panel, float height, bool hasPrizes)
    {
        var frame = line.Frame("Mine", Color.Clear, Color.Clear, 0);
        frame.Style = mine;
        frame.Object.Add<LayoutSize>(size => size.Ignored = true);
        panel.mine = frame.Object;
        float side = MathF.Round(height * 0.74f);
        var row = line.Row(18).Covering(new Margins(12, 0, 24, 0));
        var place = row.Add<Area>("Place").Wish(Math.Max(58, side * 0.9f), side * 0.84f);
        panel.rank = place.Text("", Style.Value with { Size = 32 }, Palette.SoftText).Covering();
        panel.rank.Align = TextAlign.Centre;
        panel.badge = place.Add<PictureWidget>("Medal").Covering();
        (panel.badge.KeepAspect, panel.badge.TakesPointer) = (true, false);
        panel.playerAvatar = row.Add<Portrait>("Face").Wish(side, side);
        panel.playerName = row.Text("", Style.Bold with { Size = height > 66 ? 29 : 26 }).OfPlayer().Wish(least: 0);
        if (hasPrizes)
            panel.shield = row.Add<RankShield>("Rank").Wish(38, 40);

        panel.flag = row.Add<PictureWidget>("Flag").Wish(33, 22);
        panel.flag.TakesPointer = false;
        panel.medal = row.Add<WorldMedal>("Medal").Wish(24, 32);
        panel.partner = row.Icon(Icons.Wheel, Palette.SoftText).Wish(26, 26);
        if (hasPrizes)
            panel.leagueName = row.Text("", Style.Soft, Palette.SoftText);

        row.Spring();
        if (hasPrizes)
        {
            var reward = row.Row(8).Wish(width: 110, height: 40);
            reward.Add<Coin>("Coin").Wish(34, 34);
            panel.rewardLabel = reward.Text("", Style.Value with { Size = 30 }, Palette.Main).Wish(least: 0);
            panel.reward = reward.Object;
        }

        panel.prize = row.Text("", TextStyles.Strong(height > 66 ? 40 : 34)).Wish(130);
        panel.prize.Align = TextAlign.Right;
    }
}
