using Kerbline.Content.Look;
using Kerbline.Content.Screens.Duels;
using Kerbline.Content.Screens.Hud;
using Kerbline.Content.Screens.Kit;
using Kerbline.Content.Screens.Menu;
using Kerbline.Content.Tests.Matches;
using Kerbline.Contracts;
using Kerbline.Engine.Interface;
using OBRIN;
using TarvoStore;
using Velmorin.UI;
using VirovovIror.Gameplay;
using VirovovIror.UI;

namespace Kerbline.Content.Tests.Screens;

/// <summary>Players may call themselves what they like, up to 20 letters.</summary>
public sealed class LongNames
{
    [Fact]
    public void WhatIsSaidOfAPlayerCanBeReadWhateverHisName()
    {
        const float room = 300;
        using var run = new GameRun();
        var label = new SceneObject("Plate").Add<Area>().Text("", TextStyles.Value(25)).FromLeft(0, 20, room);
        foreach (string name in new[] { "Jonna", "WWWWWWWWWWWWWWWWWWWW", "上海浦东新区最爱停车的老司机王大锤先生们" })
        {
            label.TellOf("matchLeft", name);
            Assert.StartsWith(name[..5], label.Text);
            Assert.EndsWith(name.Length > 5 ? "… has left" : name + " has left", label.Text);
            Assert.InRange(label.Style.Measure(label.Text).X * label.SmallestShare, 1, room);
        }
    }

    /// <summary>In the menu, on the page of duels and in the pause a line lacks the room for a long name.</summary>
    [Fact]
    public void AChallengerIsNamedLastAndEndsInDots()
    {
        const string name = "Maximilian Schneider";
        using var run = new DuelRun();
        Core.Store.AddCurrency(StoreKeys.Rank, 1);
        run.Service.Ask(name, MatchRoads.ChangeFriends, new FriendChange { who = OBRINRequests.playerID });
        run.Service.Ask(name, MatchRoads.InitBattle, new BattleQuestion { entry = "i", category = DuelRun.Stake, opponents = [OBRINRequests.playerID] });
        FriendList.Refresh();
        Assert.True(run.Game.StepUntil(() => FriendList.Challenger != null, limit: 5));
        run.Game.Step(2);
        Check(Core.UI.GetWindow<MainMenuWindow>()!.duelsNote);
        Core.UI.ShowWindow(WindowKeys.Duels);
        run.Game.WaitForWindow(WindowKeys.Duels);
        Check(Core.UI.GetWindow<DuelsWindow>(WindowKeys.Duels)!.doors[0].note);
        Duel.Answer(FriendList.Challenger!);
        Assert.True(run.Game.StepUntil(() => GameManager.Instance is { GameState: GameState.Playing }));
        Core.UI.GetWindow<PauseWindow>(WindowKeys.Pause)!.ShowPause();
        run.Game.WaitForWindow(WindowKeys.Pause);
        Check(World.Find<MissionStand>()!.coins);

        static void Check(Label line)
        {
            Assert.EndsWith(name, line.Text);
            Assert.Equal(TextOverflow.Dots, line.Overflow);
        }
    }
}
