using Velmorin.UI;
using Velmorin.UI.DefinedWindows;

namespace Kerbline.Framework.Tests.UI;

public sealed class DialogTests : IDisposable
{
    private readonly WindowRun run = new();

    public DialogTests() => Assets.RegisterTemplate("UI/DefinedWindows/MessageDialog", root =>
    {
        var window = root.Add<MessageDialogWindow>();
        window.key = "MessageDialog";
        window.title = window.Area.Add<Label>("Title");
        window.message = window.Area.Add<Label>("Text");
        window.buttons = [.. Enumerable.Range(0, 3).Select(index => AddButton(window, index))];
    });

    private static IMessageDialog Dialog => Core.UI.DefinedWindows.MessageDialog;

    public void Dispose() => run.Dispose();

    [Fact]
    public void AnswerIsTheIndexOfTheButton()
    {
        var answers = new List<string>();
        Dialog.ButtonPressed += answer => answers.Add($"all {answer}");
        Dialog.Show("title", "text", ["no", "yes"], answer => answers.Add($"own {answer}"));
        run.Settle();
        var window = Core.UI.GetWindow<MessageDialogWindow>()!;
        Assert.Equal("yes", window.buttons[1].label.LocaleKey);
        Assert.False(window.buttons[2].button.Object.Active);
        window.buttons[1].button.Press();
        Assert.Equal(["own 1", "all 1"], answers);
        run.Settle();
        Assert.False(Dialog.IsVisible);
        Assert.Equal(2, answers.Count);
    }

    [Fact]
    public void NextQuestionMayComeInsideTheAnswer()
    {
        int? second = null;
        Dialog.Show("first", "", ["ok"], _ => Dialog.Show("second", "", ["no", "yes"], answer => second = answer));
        run.Settle();
        Core.UI.GetWindow<MessageDialogWindow>()!.buttons[0].button.Press();
        run.Settle();
        var window = Assert.Single(Core.UI.GetWindows<MessageDialogWindow>(), window => window.IsVisible);
        Assert.Equal("second", window.title.LocaleKey);
        Assert.Null(second);
        window.buttons[1].button.Press();
        Assert.Equal(1, second);
    }

    [Fact]
    public void ClosingWithoutAButtonAnswersZeroOnceAndWindowsAreUsedAgain()
    {
        var answers = new List<string>();
        for (int round = 0; round < 3; round++)
        {
            Dialog.Show("lower", "", ["no", "yes"], answer => answers.Add($"lower {answer}"));
            Dialog.Show("upper", "", ["no", "yes"], answer => answers.Add($"upper {answer}"));
            if (round > 0) // the first time it goes before it has come up
                run.Settle();

            Dialog.Hide();
            Dialog.Hide();
            run.Settle();
            Assert.Equal(["upper 0", "lower 0"], answers);
            answers.Clear();
        }

        Assert.Equal(2, Core.UI.GetWindows<MessageDialogWindow>().Count);
        Assert.False(run.Hierarchy.IsLockedByModal);
        Dialog.Hide();
        Assert.Equal("No message dialog to hide", Assert.Single(run.TakeErrors()));
    }

    [Fact]
    public void ShortFormOfConfigurationBecomesContents()
    {
        var content = new MessageDialogContent
        {
            title = "title",
            text = "text",
            buttons = ["no", "yes"],
            buttonParams = [["5"]],
        };
        content.OnValidate();
        content.OnValidate();
        Assert.Equal("title", content.titleContent.labelText.localeKey);
        Assert.Equal(["no", "yes"], content.buttonsContent!.Select(button => button.labelText.localeKey));
        Assert.Equal(["5"], content.buttonsContent![0].Parameters);
        Assert.Empty(content.buttonsContent[1].Parameters);
    }

    private static WindowButton AddButton(MessageDialogWindow window, int index)
    {
        var button = window.Area.Add<Button>($"Button {index}");
        button.events.actions.Add(new()
        {
            classType = typeof(MessageDialogWindow).FullName!,
            classMethod = nameof(MessageDialogWindow.ButtonPressed),
            actionComponent = window,
            parameterType = Velmorin.Events.ParameterType.Int,
            parameters = new() { intParameter = index },
        });
        return new WindowButton { button = button, label = button.Area.Add<Label>("Label") };
    }
}
