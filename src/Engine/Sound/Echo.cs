namespace Kerbline.Engine.Sound;

/// <summary>
/// The echo of the surroundings: four delays of different length feed each other, so that it grows dense and dies away in about
/// one and a half seconds.
/// </summary>
internal sealed class Echo
{
    private const float kept = 0.78f;
    private const float dullness = 0.35f;
    private const float silence = 1e-6f;

    private readonly float[][] lines = [new float[1747], new float[2203], new float[2671], new float[3181]];
    private readonly int[] places = new int[4];
    private float first, second, third, fourth;

    /// <summary>Frames to go on after the last sound: longer than any line, or the first echo would be missed.</summary>
    private int rest;

    /// <param name="input">One channel.</param>
    /// <param name="heard">Left and right in turn.</param>
    public void Add(ReadOnlySpan<float> input, Span<float> heard)
    {
        bool isFed = input.ContainsAnyExcept(0);
        if (rest <= 0 && !isFed)
            return;

        float loudest = 0;
        for (int i = 0; i < input.Length; i++)
        {
            first += (lines[0][places[0]] - first) * (1 - dullness);
            second += (lines[1][places[1]] - second) * (1 - dullness);
            third += (lines[2][places[2]] - third) * (1 - dullness);
            fourth += (lines[3][places[3]] - fourth) * (1 - dullness);

            heard[2 * i] += (first + third) * 0.5f;
            heard[2 * i + 1] += (second + fourth) * 0.5f;
            loudest = Math.Max(loudest, Math.Abs(first) + Math.Abs(second) + Math.Abs(third) + Math.Abs(fourth));

            // Half the sum minus each: nothing is lost between the lines but the share that is not kept.
            float sum = (first + second + third + fourth) * 0.5f;
            float dry = input[i] * 0.35f;
            Store(0, dry + (sum - first) * kept);
            Store(1, dry + (sum - second) * kept);
            Store(2, (sum - third) * kept - dry);
            Store(3, (sum - fourth) * kept - dry);
        }

        rest = isFed || loudest > silence ? 4096 : rest - input.Length;
    }

    private void Store(int line, float value)
    {
        lines[line][places[line]] = value;
        places[line] = places[line] + 1 < lines[line].Length ? places[line] + 1 : 0;
    }
}
