namespace Velmorin;

/// <summary>Asks once a frame whether something has come true, and then tells once.</summary>
public sealed class Supervisor : Behaviour
{
    private readonly List<IObservationRequest> observedObjects = [];

    /// <summary>Made on first use; it outlives all scenes.</summary>
    public static Supervisor Instance
    {
        get
        {
            if (instance.Value.Alive() is { } known)
                return known;

            var root = new SceneObject(nameof(Supervisor));
            World.KeepAcrossLoads(root);
            return instance.Value = root.Add<Supervisor>();
        }
    }

    /// <param name="objectToObserve">Handed to the test.</param>
    /// <param name="validateFunction">Asked from the next frame on. Null: true.</param>
    /// <param name="validateConditionFulfilled">Called in the frame in which the test first holds.</param>
    public static void Observe<T>(T objectToObserve, Func<T, bool>? validateFunction, Action? validateConditionFulfilled) =>
        Instance.observedObjects.Add(new ObservationRequest<T>(objectToObserve, validateFunction, validateConditionFulfilled));

    /// <summary>Nobody is told any more.</summary>
    public static void StopWatchingAll() => Instance.observedObjects.Clear();

    /// <summary>The same, and no more questions; the next <see cref="Observe{T}"/> begins anew.</summary>
    public static void Deinitialize()
    {
        if (instance.Value.Alive() == null)
            return;

        StopWatchingAll();
        World.Destroy(instance.Value!.Object);
        instance.Value = null;
    }

    /// <summary>Actions may add requests; those are asked in the same frame.</summary>
    protected override void Frame()
    {
        for (int i = 0; i < observedObjects.Count; i++)
        {
            if (!observedObjects[i].IsCompleted())
                continue;

            var completed = observedObjects[i];
            observedObjects.RemoveAt(i--);
            completed.ValidateConditionFulfilled();
        }
    }

    private interface IObservationRequest
    {
        bool IsCompleted();

        void ValidateConditionFulfilled();
    }

    private sealed class ObservationRequest<T>(T target, Func<T, bool>? test, Action? action) : IObservationRequest
    {
        public bool IsCompleted() => test == null || test(target);

        public void ValidateConditionFulfilled() => action?.Invoke();
    }

    private static readonly PerRun<Supervisor?> instance = new();
}
