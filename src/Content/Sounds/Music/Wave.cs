namespace Kerbline.Content.Sounds.Music;

/// <summary>One turn of a tone with chosen overtones, none above hearing, to be read at any place.</summary>
internal sealed class Wave
{
    private const int size = 2048;

    private readonly double[] table = new double[size + 1];

    /// <param name="share">Of each overtone, from 1.</param>
    public Wave(double hertz, Func<int, double> share)
    {
        int highest = (int)Math.Min(200, 16000 / hertz);
        for (int overtone = 1; overtone <= highest; overtone++)
        {
            double strength = share(overtone);
            if (Math.Abs(strength) < 1e-4)
                continue;

            for (int i = 0; i <= size; i++)
                table[i] += strength * Math.Sin(Math.Tau * overtone * i / size);
        }
    }

    public double At(double turn)
    {
        double place = (turn - Math.Floor(turn)) * size;
        int index = (int)place;
        return table[index] + (place - index) * (table[index + 1] - table[index]);
    }
}
