using System.Globalization;
using Kerbline.Content.Player;
using Kerbline.Content.Screens.Kit;
using Kerbline.Content.Screens.Outside;
using Kerbline.Engine.Interface;
using Kerbline.Plugins.Outside;

namespace Kerbline.Content.Screens.Account;

/// <summary>One saved game: a postcard of where the player was, and what he had.</summary>
public sealed class SavedGameCard : Behaviour
{
    public PlateButton button = null!;
    public CoverPicture view = null!;
    public SceneObject inUse = null!;
    public Label when = null!;
    public Label where = null!;
    public RankShield rank = null!;
    public Label coins = null!;
    public Label passed = null!;
    public Label vehicles = null!;

    /// <summary>What only a whole copy of the game tells.</summary>
    public SceneObject facts = null!;

    /// <summary>Something that was saved under a name of its own.</summary>
    internal void Show(string name)
    {
        Object.Active = true;
        inUse.Active = facts.Active = false;
        view.Picture = SavedGames.CoverOf(name);
        when.SetTextDirectly(name);
        where.SetText("savedAt", string.Create(CultureInfo.InvariantCulture, $"{SavedGames.TimeOf(name):yyyy-MM-dd HH:mm}"));
    }

    internal void Show(GameCopy? game)
    {
        Object.Active = game != null;
        if (game == null)
            return;

        this.facts.Active = true;
        var facts = game.Facts;
        view.Picture = game.Cover;
        inUse.Active = game.IsInUse;
        var day = facts.When.ToLocalTime();
        int daysAgo = (Clock.Wall.GetLocalNow().Date - day.Date).Days;
        if (daysAgo is 0 or 1)
            when.SetText(daysAgo == 0 ? "savedToday" : "savedYesterday", day.ToString("HH:mm", CultureInfo.InvariantCulture));
        else
            when.SetTextDirectly(day.ToString("yyyy-MM-dd", CultureInfo.InvariantCulture));

        if (facts.Device == Device.Id)
            where.SetText("savedHere");
        else
            where.SetText("savedElsewhere", facts.Computer);

        rank.Rank = (int)facts.Rank;
        coins.SetTextDirectly(TextUtils.IntFormater(facts.Coins));
        passed.SetTextDirectly($"{facts.Passed}");
        vehicles.SetTextDirectly($"{facts.Vehicles}");
    }
}
