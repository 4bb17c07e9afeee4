using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Content.Screens.Outside;
using Kerbline.Content.Screens.People;
using Kerbline.Content.Screens.Shop;
using Kerbline.Engine.Input;
using Kerbline.Engine.Interface;
using PM;

namespace Kerbline.Content.Screens.Account;

/// <summary>
/// Takes the number of a reward code, letter by letter, and shows what becomes of it. The gifts are the player's as soon as the service has
/// stamped them, whether he looks on or not.
/// </summary>
public sealed class CodeWindow : ModalWindow
{
    public const int Length = 8;

    /// <summary>None that look alike.</summary>
    public const string Letters = "ABCDEFGHJKLMNPRSTUVWXYZ23456789";

    private static readonly Color paper = Color.Hex(0xFFE9B8), wrongPaper = Color.Hex(0xF6D9D6), wrongInk = Color.Hex(0xB3262B);

    public Paper ticket = null!;
    public Label[] signs = [];
    public PlateWidget[] gaps = [];
    public SceneObject bars = null!;
    public SceneObject stamp = null!;
    public Label line = null!;
    public SceneObject keys = null!;
    public SceneObject waiting = null!;
    public SceneObject gifts = null!;
    public Label coins = null!;
    public SceneObject back = null!;
    public PlateButton main = null!;
    public PlateButton erase = null!;

    private readonly Dictionary<string, int> given = [];
    private string code = "";
    private CodeState state;

    public enum CodeState { Typing, Checking, Wrong, Used, Silent, Given }

    [Callable]
    public void Type(string letter)
    {
        if (state is CodeState.Checking or CodeState.Given || code.Length == Length && state == CodeState.Typing)
            return;

        Become(CodeState.Typing, state == CodeState.Typing ? code + letter : letter); // after a wrong one it begins anew
    }

    [Callable]
    public void Erase()
    {
        if (state is not (CodeState.Checking or CodeState.Given) && code != "")
            Become(CodeState.Typing, code[..^1]);
    }

    /// <summary>The main button: sends the number, and at the end closes the window.</summary>
    [Callable]
    public void GoOn()
    {
        if (state == CodeState.Given)
        {
            Hide();
            return;
        }

        if (code.Length != Length || state == CodeState.Checking)
            return;

        Become(CodeState.Checking, code);
        given.Clear();
        PMRewardForCode.GetReward(code);
    }

    public void Become(CodeState next, string text)
    {
        (state, code) = (next, text);
        bool isRefused = state is CodeState.Wrong or CodeState.Used, isGiven = state == CodeState.Given, isChecking = state == CodeState.Checking;
        ticket.Tint = isRefused ? wrongPaper : paper;
        for (int i = 0; i < Length; i++)
        {
            signs[i].SetTextDirectly(i < code.Length ? code[i..(i + 1)] : "");
            signs[i].Color = isRefused ? wrongInk : Paper.Ink;
            gaps[i].Object.Active = i >= code.Length;
            gaps[i].Style = new PlateStyle(i == code.Length ? Color.Hex(0xC97A08) : Paper.SoftInk.WithAlpha(0.5f)) { Radius = 3 };
        }

        stamp.Active = gifts.Active = isGiven;
        bars.Active = back.Active = !isGiven;
        keys.Active = !isGiven && !isChecking;
        waiting.Active = isChecking;
        var (key, color) = state switch
        {
            CodeState.Wrong => ("codeWrong", Palette.Stop),
            CodeState.Used => ("codeUsed", Palette.Stop),
            CodeState.Silent => ("codeSilent", Palette.Stop),
            CodeState.Given => ("codeGiven", Palette.Go),
            CodeState.Checking => ("codeChecking", Palette.SoftText),
            _ => ("codeType", Palette.SoftText)
        };
        line.SetText(key);
        line.Color = color;
        main.caption!.SetText(isGiven ? "clipCollect" : "codeRedeem");
        main.Interactive = isGiven || code.Length == Length && state is CodeState.Typing or CodeState.Silent;
        if (isGiven || isChecking || main.Interactive)
            main.Focus();
        else if (isRefused)
            erase.Focus();
    }

    /// <param name="sum">Of coins.</param>
    public void ShowGift(int sum) => coins.SetTextDirectly("+" + ShopWords.Number(sum));

    protected override void OnWillShow()
    {
        base.OnWillShow();
        PMRewardForCode.GetRewardSuccessEvent += Take;
        PMRewardForCode.FailToGetRewardEvent += Refuse;
        Become(CodeState.Typing, "");
    }

    protected override void OnWillHide()
    {
        Forget();
        base.OnWillHide();
    }

    protected override void Destroyed()
    {
        Forget();
        base.Destroyed();
    }

    protected override void Frame()
    {
        base.Frame();
        if (!IsEnabled)
            return;

        // Not as in a field: arrows, Enter and Escape keep their meaning.
        foreach (var key in Keyboard.Presses)
        {
            string? letter = NumberPlate.LetterOn(key);
            if (state is CodeState.Checking or CodeState.Given || letter == null && key != Keys.Backspace)
                continue;

            InterfaceInput.Current?.Focused = null; // whoever types means the whole code by Enter, not the letter that is chosen
            if (letter == null)
                Erase();
            else
                Type(letter);
        }
    }

    private void Forget()
    {
        PMRewardForCode.GetRewardSuccessEvent -= Take;
        PMRewardForCode.FailToGetRewardEvent -= Refuse;
    }

    private void Take(string reward, int count)
    {
        given[reward] = given.GetValueOrDefault(reward) + count;
        ShowGift(given.Where(gift => gift.Key.Equals("coins", StringComparison.OrdinalIgnoreCase)).Sum(gift => gift.Value));
        Become(CodeState.Given, code);
    }

    private void Refuse(string reason)
    {
        if (state != CodeState.Checking)
            return; // he was away meanwhile, and types another one

        Become(reason switch
        {
            "WRONG_CODE" or "CAMPAIGN_DISABLED" => CodeState.Wrong,
            "CODE_USED" => CodeState.Used,
            _ => CodeState.Silent
        }, code);
    }
}
