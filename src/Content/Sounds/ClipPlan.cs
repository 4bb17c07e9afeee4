using Kerbline.Content.Sounds.Signal;

namespace Kerbline.Content.Sounds;

/// <summary>What is known of a clip before it is made.</summary>
/// <param name="Path">Where the game finds it, such as "Sounds/kerb".</param>
/// <param name="Frames">Its length in samples of one channel.</param>
/// <param name="Rate">Samples a second.</param>
internal sealed record ClipPlan(string Path, int Frames, int Channels, bool Loops, int Rate = Sound.Rate);
