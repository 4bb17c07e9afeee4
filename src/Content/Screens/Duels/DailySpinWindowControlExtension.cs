using Kerbline.Content.Look;
using Kerbline.Content.Screens.Duels;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;
using VirovovIror.UI;

namespace OBRIN;

/// <summary>The wheel turns some rounds and stands still with the prize under the pointer.</summary>
public sealed class DailySpinWindowControlExtension : DailySpinWindowControl
{
    private const float spinTime = 3.5f; // seconds
    private const int rounds = 5;

    public PrizeWheel wheel = null!;
    public IconWidget sign = null!;
    public Label news = null!;
    public PlateButton spin = null!;

    /// <summary>What the wheel has not shown yet.</summary>
    private (int Field, int Coins, VanityItem? Item)? prize;

    protected override void OnWillShow()
    {
        base.OnWillShow();
        ShowState();
    }

    /// <summary>Whoever has left while it turned sees the end of it.</summary>
    protected override void OnShown()
    {
        base.OnShown();
        if (!IsReady && prize is var (field, coins, item))
            RunTask(Turn(field, coins, item));
    }

    /// <summary>Another day may begin while the page stands.</summary>
    protected override void Frame()
    {
        base.Frame();
        if (!spin.Interactive && prize == null && IsReady)
            ShowState();
    }

    protected override void ShowSpin(int field, int coins, VanityItem? item)
    {
        spin.Interactive = false;
        HoldBack(item == null ? coins : 0);
        prize = (field, coins, item);
        RunTask(Turn(field, coins, item));
    }

    /// <summary>The sum above the page must not tell what the wheel still hides.</summary>
    private static void HoldBack(int coins) => Core.UI.GetWindow<TopHUD>(WindowKeys.MiscHUD)?.UncountedCoins = coins;

    protected override void OnWillHide()
    {
        base.OnWillHide();
        HoldBack(0);
    }

    private void ShowState()
    {
        spin.Interactive = IsReady;
        sign.Icon = IsReady ? Icons.Wheel : Icons.Time;
        news.SetText(IsReady ? "spinReady" : "spinNext");
    }

    private IEnumerator<Wait> Turn(int field, int coins, VanityItem? item)
    {
        float from = wheel.Turn % 360, to = 360 * rounds - field * 360f / Betting.config.spinPrizes.Count;
        double begun = Clock.RealNow;
        for (float share = 0; share < 1;)
        {
            yield return Wait.Frame;
            share = Math.Min(1, (float)(Clock.RealNow - begun) / spinTime);
            wheel.Turn = from + (to - from) * (1 - MathF.Pow(1 - share, 3));
        }

        HoldBack(0);
        prize = null;
        sign.Icon = Icons.Yes;
        if (item == null)
            news.SetText("spinCoins", TextUtils.IntFormater(coins));
        else
            news.SetText(item.groupId == Betting.config.avatarsGroup.groupId ? "spinFace" : "spinFrame");
    }
}
