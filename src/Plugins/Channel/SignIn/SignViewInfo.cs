using Kerbline.Engine.Interface;
using Velmorin.Hosting;
using Velmorin.UI;

namespace Kerbline.Plugins.Channel;

/// <summary>The calendar: the player signs today, and whatever he has missed since it began.</summary>
public sealed class SignViewInfo : UIManagerWUM, IBackRequestHandler
{
    public const string WindowKey = "SignIn";

    public SignInItem[] items = [];

    /// <summary>Coins for each day.</summary>
    public int[] rewards = [];

    /// <summary>Looks of the first days; the others have none of their own.</summary>
    public SignInData[] customList = [];

    /// <summary>Signs today; afterwards it leads back, and the other one goes.</summary>
    public Button main = null!;
    public Button back = null!;
    public Label mainCaption = null!;
    public Label sum = null!;

    private List<SignInDate> SignDateList = [];

    /// <summary>A day was signed: which, from 1, and whether it is today. What it brings is saved together with it.</summary>
    public event Action<int, bool>? m_Action;

    /// <summary>Some day can be signed now.</summary>
    public static bool IsOpen
    {
        get
        {
            var days = SignInCalendar.Open();
            return days.Take(SignInCalendar.SignNum(days) + 1).Any(day => !day.sign);
        }
    }

    [Callable]
    public void Open() => Show(Jtran.Zoom);

    [Callable]
    public void ProcessBackRequest() => Hide(Jtran.Zoom);

    [Callable]
    public void SignToday()
    {
        if (Today is { isClick: true } today)
            today.openSingIn();
        else
            ProcessBackRequest();
    }

    protected override void Initialize()
    {
        base.Initialize();
        foreach (var item in items)
            item.Pressed += Sign;

        foreach (var (item, look) in items.Zip(customList))
        {
            if (look.Bg != null)
                item.Bg = look.Bg;

            if (look.BgColor != default)
                item.BgColor = look.BgColor;
        }
    }

    protected override void OnWillShow()
    {
        base.OnWillShow();
        SignDateList = SignInCalendar.Open();
        int passed = SignInCalendar.SignNum(SignDateList);
        foreach (var (i, item) in items.Index())
        {
            (item.index, item.num) = (i + 1, rewards[i]);
            item.isNow = SignInCalendar.IsToday(SignDateList[i].dateVal);
            item.isClick = i <= passed && !SignDateList[i].sign;
            item.isSignIn = SignDateList[i].sign;
        }

        ShowMain();
    }

    private SignInItem? Today => Array.Find(items, item => item.isNow);

    private void Sign(SignInItem item)
    {
        item.isSignIn = true;
        SignDateList[item.index - 1].sign = true;
        Prefs.SaveTogether(() =>
        {
            EachHandler.Call(m_Action, handler => handler(item.index, item.isNow));
            SignInCalendar.Save(SignDateList);
        });
        Log.Info($"第 {item.index} 天{(item.isNow ? "签到" : "补签")}成功");
        ShowMain();
        main.Focus();
    }

    private void ShowMain()
    {
        bool isDue = Today is { isClick: true };
        mainCaption.SetText(isDue ? "signToday" : "back");
        sum.Transform.Parent!.Object.Active = back.Object.Active = isDue;
        sum.SetTextDirectly($"+{Today?.num}");
    }
}
