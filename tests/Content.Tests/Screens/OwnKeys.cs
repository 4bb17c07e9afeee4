using Kerbline.Content.Screens.Settings;
using Kerbline.Engine.Input;
using Velmorin.UI;
using VirovovIror.Controls;
using VirovovIror.UI;

namespace Kerbline.Content.Tests.Screens;

public sealed class OwnKeys : IDisposable
{
    private readonly GameRun game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void AKeyThatIsTakenIsSwappedAndAllCanBeAsBefore()
    {
        var (handbrake, camera) = (Bindings.Get("Handbrake")!, Bindings.Get("Camera")!);
        var (brakeKey, cameraKey) = (KeyOf(handbrake), KeyOf(camera));

        KeyList.Assign("Handbrake", cameraKey);
        Assert.Equal((cameraKey, brakeKey), (KeyOf(handbrake), KeyOf(camera)));
        foreach (var binding in Bindings.All)
            Assert.All(binding.Sources, source => Assert.Null(Bindings.UsedBy(source, binding)));

        KeyList.Reset();
        Assert.Equal((brakeKey, cameraKey), (KeyOf(handbrake), KeyOf(camera)));
    }

    /// <summary>Else the player neither reads of it nor can change it.</summary>
    [Fact]
    public void TheSettingsHaveALineForEachAction()
    {
        var settings = new SceneObject("Settings");
        SettingsScreen.Build(settings);
        var lines = settings.GetAllInChildren<KeyRow>(inactiveToo: true).Select(row => row.action);
        Assert.Empty(Bindings.All.Select(binding => binding.Name).Except(lines));
    }

    /// <summary>Whoever has no keyboard could not leave a drive.</summary>
    [Fact]
    public void APadKeepsItsButtonForThePause()
    {
        KeyList.Assign(DriverActions.Pause, PadButton.Start);
        KeyList.Assign(DriverActions.Radio, PadButton.Start); // has none to give for it
        Assert.Equal(PadButton.Start, Bindings.Get(DriverActions.Pause)!.For(InputDevice.Pad));
        KeyList.Assign(DriverActions.Gear, PadButton.Start);
        Assert.Equal(PadButton.North, Bindings.Get(DriverActions.Pause)!.For(InputDevice.Pad));
    }

    [Fact]
    public void ThePlayerReadsWhatAnActionHasForTheKeyThatItLost()
    {
        var words = new SceneObject("News").Add<Label>();
        words.Object.Add<SwappedKey>(news => news.words = words);
        foreach (var (action, key, news) in (ReadOnlySpan<(string, InputSource, string)>)
        [
            (DriverActions.Camera, Keys.Up, "Accelerate is on C now"),
            (DriverActions.Camera, PadButton.South, "Handbrake is on BACK now"),
            (DriverActions.Pause, Keys.L, "Lights has no key now") // it has a button, but there is no pad
        ])
        {
            KeyList.Assign(action, key);
            game.Host.Step();
            Assert.Equal(news, words.Text);
        }
    }

    /// <summary>For pads without triggers.</summary>
    [Fact]
    public void AFreedPadButtonIsAPedalUntilItGetsATask()
    {
        new SceneObject("Foot").Add<ControllerThrottle>();
        InputManager.SetProfileState(ProfileState.Gameplay);
        var pad = game.Host.Input.PlugPad();
        game.Host.Input.Set(pad, PadButton.RightShoulder, true);
        foreach (float throttle in (float[])[0, 1, 0])
        {
            game.Host.Step(2);
            Assert.Equal(throttle, PlayerInput.Instance.Throttle);
            KeyList.Assign(DriverActions.BlinkerRight, PadButton.RightShoulder);
        }
    }

    /// <summary>Arrows that he only chooses with in a menu say nothing about how he drives.</summary>
    [Fact]
    public void HintsNameTheKeysThatHeDrivesWith()
    {
        var throttle = new DriverKey(DriverActions.Accelerate);
        (ProfileState, Keys, Keys)[] uses =
        [
            (ProfileState.Menu, Keys.Up, Keys.S),
            (ProfileState.Gameplay, Keys.Up, Keys.Down),
            (ProfileState.Gameplay, Keys.W, Keys.S)
        ];
        foreach (var (state, key, brake) in uses)
        {
            InputManager.SetProfileState(state);
            game.Host.Input.Press(key);
            game.Host.Step();
            Assert.Equal(state == ProfileState.Gameplay ? 1 : 0, throttle.Value);
            Assert.Equal(brake, DriverKey.SourceOf(DriverActions.Brake, InputDevice.Keyboard));
            Assert.Equal(Keys.E, DriverKey.SourceOf(DriverActions.Engine, InputDevice.Keyboard));
            game.Host.Input.Release(key);
            game.Host.Step();
        }

        // There is no letter on a pedal for fingers.
        game.Host.Input.Touch(1, default, TouchPhase.Began);
        game.Host.Input.Touch(1, default, TouchPhase.Ended);
        game.Host.Step(3);
        Assert.Equal(Keys.Down, DriverKey.SourceOf(DriverActions.Brake, InputDevice.Keyboard));
    }

    private static InputSource KeyOf(Binding binding) => binding.Sources.First(source => source.Device == InputDevice.Keyboard);
}
