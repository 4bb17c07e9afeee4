using System.Text;
using Kerbline.Content.Screens.Account;
using Kerbline.Engine.Hosting;
using Kerbline.Engine.Input;
using PM;
using Velmorin.Hosting;
using Velmorin.UI;
using VirovovIror.UI;

namespace Kerbline.Content.Tests.Privacy;

/// <summary>A code is typed in, and its coins come once, whatever becomes of the answer.</summary>
public sealed class RewardCodes : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("kerbline-").FullName;
    private readonly List<string> asked = [];
    private bool isLost = true;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void BringTheirCoinsOnceAlsoWhenTheAnswerGetsLost()
    {
        using (var game = Start())
        {
            PluginManager.GetRewardForCode();
            game.WaitForWindow("RewardCode");
            Type(game, "LAKE"); // Enter adds nothing to half a code
            Type(game, "27WS");
            Assert.True(game.StepUntil(() => asked.Count == 1, limit: 5));
            game.StepSeconds(1);
            Assert.Equal(0, Core.Store.GetCurrencyCount());
            Type(game, "LAKE27WR");
            Assert.True(game.StepUntil(() => asked.Count == 2, limit: 5)); // its answer is lost
            game.StepSeconds(1);
            game.Input.Tap(Keys.Escape);
            game.WaitForWindow(WindowKeys.MainMenu);
            Assert.Equal(0, Core.Store.GetCurrencyCount());
            Assert.Empty(game.Errors);
        }

        isLost = false;
        for (int visit = 0; visit < 2; visit++)
        {
            using var game = Start();
            game.StepSeconds(2);
            Assert.Equal(500, Core.Store.GetCurrencyCount());
            Assert.Equal(3, asked.Count);
            Assert.Empty(game.Errors);
        }

        Assert.Equal(asked[1], asked[2]);
    }

    [Fact]
    public void ALateAnswerSaysNothingAboutTheNextTicket()
    {
        using var game = Start();
        PluginManager.GetRewardForCode();
        game.WaitForWindow("RewardCode");
        Type(game, "LAKE");
        PMRewardForCode.GetReward("LAKE27WS"); // the one before
        Assert.True(game.StepUntil(() => asked.Count == 1, limit: 5));
        game.StepSeconds(1);
        Assert.Equal(Core.Locale.GetString("codeType"), Core.UI.GetWindow<CodeWindow>()!.line.Text);
    }

    private static void Type(HeadlessHost game, string code)
    {
        foreach (char letter in code)
        {
            game.Input.Tap((Keys)char.ToLowerInvariant(letter));
            game.Step(2);
        }

        game.Input.Tap(Keys.Enter);
    }

    private WebAnswer Answer(WebRequest request)
    {
        var address = new Uri(request.Address);
        if (!address.AbsolutePath.Contains("CodeRewards"))
            return new WebAnswer(404, []);

        Assert.Equal("Bearer pass", request.Headers["Authorization"]);
        asked.Add(address.Query.Split('&')[^1]);
        return address.Query.Contains("LAKE27WS") ? Say("""{"Success":false,"Error":"WRONG_CODE"}""")
            : isLost ? new WebAnswer(0, [])
            : Say("""{"Success":true,"Rewards":{"COINS":500,"HATS":"many"} }""");
    }

    private static WebAnswer Say(string text) => new(200, Encoding.UTF8.GetBytes(text));

    private HeadlessHost Start()
    {
        var game = new HeadlessHost(new HostOptions
        {
            UserFolder = folder,
            Start = () =>
            {
                Web.AnswerLocally("service", Answer);
                Core.InitializationSucceeded += () =>
                {
                    ServiceAddress.Set("http://service/");
                    ServiceAddress.Pass = "pass";
                };
                GameStart.Begin(new StartChoice());
            }
        });
        game.WaitForWindow(WindowKeys.MainMenu);
        return game;
    }
}
