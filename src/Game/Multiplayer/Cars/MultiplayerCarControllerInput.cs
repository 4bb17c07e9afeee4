using Velmorin.Networking;

namespace VirovovIror.Multiplayer;

/// <summary>Pedals and lamps of a player, one bit each.</summary>
public sealed class MultiplayerCarControllerInput : NetworkInputData
{
    public bool accelerate;
    public bool braking;
    public bool leftBlinker;
    public bool rightBlinker;
    public bool emergencyLight;
    public bool headLights;

    public override int GetCompressedInput() =>
        Bit(braking, 0) | Bit(accelerate, 1) | Bit(leftBlinker, 2) | Bit(rightBlinker, 3) | Bit(emergencyLight, 4) | Bit(headLights, 5);

    public override void DecompresInput(int compressedInput)
    {
        (braking, accelerate) = (Has(0), Has(1));
        (leftBlinker, rightBlinker, emergencyLight, headLights) = (Has(2), Has(3), Has(4), Has(5));

        bool Has(int bit) => (compressedInput & 1 << bit) != 0;
    }

    public override string ToString() =>
        $"accelerate: {accelerate} breaking: {braking} leftBlinker: {leftBlinker} rightBlinker {rightBlinker}";

    private static int Bit(bool on, int bit) => on ? 1 << bit : 0;
}
