using Kerbline.Engine.Drawing;

namespace Performance;

/// <summary>Thins the small plants beside it on slow computers: always the same ones are missing.</summary>
public class DestroyPropsFraction : Behaviour
{
    private ModelCopy[] all = [];

    protected override void Started()
    {
        if (Object.Get<ManyModels>() is not { } plants || PerformanceHelper.Instance is not { } extras)
            return;

        all = plants.Items.ToArray();
        new Chance(all.Length).Shuffle(all);
        Listen(() => extras.PerformanceHelperInitialized += Apply, () => extras.PerformanceHelperInitialized -= Apply);
        Apply();

        void Apply()
        {
            int count = (int)MathF.Ceiling((1 - extras.destroyPropsFraction) * all.Length);
            if (plants.Count == count)
                return;

            plants.Count = count;
            all.AsSpan(0, count).CopyTo(plants.Items);
            plants.Changed();
        }
    }
}
