using Kerbline.Plugins.Outside;
using PM;

namespace Kerbline.Plugins.Tests.Manager;

public sealed class PhoneBridges : IDisposable
{
    private readonly FrameworkRun run = new();

    public void Dispose() => run.Dispose();

    [Fact]
    public void MissingPartsAnswerWithNothing()
    {
        var missing = new JavaWrapper { ClassName = "com.nobody", InstanceGetter = "instance" };
        missing.Call("anything");
        Assert.Null(missing.GetInstance());
        Assert.Equal((0, 0), (missing.Get<int>("count"), missing.GetStatic<int>("count")));
        Assert.Equal(PMNativeUtils.SystemLevel, AndroidUtilitiesManager.Instance.GetSDKVersion());
    }

    [Theory]
    [InlineData("abcTarvoAndroidNativexyz", "abc+xyz")]
    [InlineData("abcTarvoAndroidNative", "abc+")]
    [InlineData("abc", "abc")]
    public void AnswersOfDialogsArriveByName(string payload, string expected)
    {
        var heard = new List<string>();
        AndroidUtilitiesManager.Instance.PromptWithOneFieldFinishedEvent += heard.Add;
        AndroidUtilitiesManager.Instance.PromptWithTwoFieldFinishedEvent += (one, two) => heard.Add($"{one}+{two}");
        ForeignMessages.Send(nameof(AndroidUtilitiesManager), "onPromptPositiveButtonPressed", payload);
        run.Host.Step(2);
        Assert.Equal([expected], heard);
    }

    [Theory]
    [InlineData("R$ 5", "AU", "BRL")]
    [InlineData("$5", "AU", "AUD")]
    [InlineData("$5", "DE", "USD")]
    [InlineData("5 zł", "DE", "PLN")]
    [InlineData("5", "DE", "")]
    public void APriceAloneTellsItsCurrency(string price, string country, string expected) =>
        Assert.Equal(expected, AmazonIAPProvider.CurrencyOf(price, country));
}
