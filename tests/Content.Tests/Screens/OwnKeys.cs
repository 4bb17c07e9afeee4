using Kerbline.Engine.Input;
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

    private static InputSource KeyOf(Binding binding) => binding.Sources.First(source => source.Device == InputDevice.Keyboard);
}
