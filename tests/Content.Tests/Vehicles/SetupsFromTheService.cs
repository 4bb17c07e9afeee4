using Kerbline.Content.Measures.Routes;
using Kerbline.Engine.Physics;
using PM;
using Velmorin.Hosting;
using VirovovIror.Gameplay;
using VirovovIror.Vehicles;

namespace Kerbline.Content.Tests.Vehicles;

public class SetupsFromTheService
{
    [Fact]
    public void TruckAndTrailerTakeTheTextsOfTheirAuthor()
    {
        using var run = new DrivenLevel("Halvesk_Trailer/level01");
        var documents = new Dictionary<string, string>
        {
            ["/AdManager/CarSettings/light.txt"] = "[body]\nweight=1234",
            ["/AdManager/CarSettings/light_trailer.txt"] = "[body]\nweight=567\n[joint]\nswingLimitSpringSpring=9000\nswing2LimitBounciness=0.2",
            ["/AdManager/CarSettings/alone.txt"] = "[body]\nweight=2345",
        };
        Web.AnswerLocally("service", request => documents.TryGetValue(new Uri(request.Address).AbsolutePath, out string? found)
            ? new WebAnswer(200, [.. found.Select(letter => (byte)letter)]) : new WebAnswer(404, []));
        ServiceAddress.Set("http://service/", isOwn: true);
        float before = GameManager.Instance!.Vehicle!.Rigidbody.Mass;
        Assert.NotNull(Fetch("light")); // nobody has asked for the trial

        OutsideChoice.Current = new OutsideChoice(IsTrial: true);
        Assert.Equal("CAR SETTING\nNOT FOUND", Fetch("missing"));
        SettingsLoader.LoadFromData();
        Assert.Equal(before, GameManager.Instance.Vehicle.Rigidbody.Mass);

        Assert.Null(Fetch("light"));
        SettingsLoader.LoadFromData();
        Assert.Equal((1234f, 567f), (GameManager.Instance.Vehicle.Rigidbody.Mass, GameManager.Instance.Trailer!.Rigidbody.Mass));
        var joint = GameManager.Instance.Trailer.Object.Get<Swivel>()!;
        Assert.Equal(new LimitSpring(9000, 0, SecondBounce: 0.2f), joint.SwingSpring);
        Assert.Null(Fetch("alone"));
        SettingsLoader.LoadFromData();
        Assert.Equal((2345f, 567f), (GameManager.Instance.Vehicle.Rigidbody.Mass, GameManager.Instance.Trailer.Rigidbody.Mass));
        Assert.Empty(run.Errors);

        string? Fetch(string name)
        {
            string? answer = "none yet";
            SettingsLoader.LoadCarWWW(name, text => answer = text);
            run.Game.Step(5);
            Assert.NotEqual("none yet", answer);
            return answer;
        }
    }
}
