using System.Text;
using Kerbline.Engine.Hosting;
using Kerbline.Engine.Input;
using VirovovIror.Controls;

namespace Kerbline.Game.Tests.Input;

public class UnusualPads
{
    private const string settings =
        """
        <InputManagerSettings><padLibrarySettings><alternativeDeviceProfiles><AlternativeDeviceProfiles>
          <deviceName>Old wheel</deviceName>
          <deviceProfilesConfiguration><AlternativeProfileConfiguration>
            <profileState>Gameplay</profileState><profileName>OldWheel</profileName>
          </AlternativeProfileConfiguration></deviceProfilesConfiguration>
        </AlternativeDeviceProfiles></alternativeDeviceProfiles></padLibrarySettings></InputManagerSettings>
        """;

    private const string profile =
        """
        <PadProfile><axes>
          <PadProfileAxis><axis>LeftX</axis><number>1</number></PadProfileAxis>
          <PadProfileAxis><axis>RightTrigger</axis><number>2</number><rest>1</rest><full>-1</full></PadProfileAxis>
        </axes></PadProfile>
        """;

    /// <summary>It steers with its second axis; the pedal, its third, says 1 at rest and -1 on the floor.</summary>
    [Fact]
    public void AWheelWithPedalsMayBringAProfileOfItsOwn()
    {
        using var game = new HeadlessHost();
        Assets.Register("Configuration/InputManager/InputManagerSettings", () => Encoding.UTF8.GetBytes(settings));
        Assets.Register("Configuration/InputManager/OldWheel", () => Encoding.UTF8.GetBytes(profile));
        InputManager.SetProfileState(ProfileState.Gameplay);
        foreach (var (name, expected) in new[] { ("Old wheel", (-0.5f, 0.5f)), ("Pad", (0, 0)) })
        {
            var pad = game.Input.PlugPad(name);
            game.Input.Set(pad, PadAxis.LeftY, -0.5f);
            game.Step(2);
            var device = InputManager.ActiveDevice!;
            Assert.Equal(expected, (device.LeftStickX, device.RightTrigger));
        }

        Assert.Empty(game.Errors);
    }
}
