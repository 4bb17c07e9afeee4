namespace Kerbline.Engine.Animation;

/// <summary>A state graph made ready for one player: names are ids, states know their motion on this object.</summary>
internal sealed class StateMap
{
    private readonly Dictionary<int, Node> nodes = [];

    /// <exception cref="InvalidDataException">A transition leads to a state that is not there.</exception>
    public StateMap(StateGraph graph, SceneObject root)
    {
        foreach (var state in graph.States)
            nodes[StatePlayer.IdOf(state.Name)] = new Node(state, root);

        First = nodes[StatePlayer.IdOf(graph.States[0].Name)];
        Ways = [.. graph.Transitions.Select(way => new Way(
            way.From == "" ? null : Named(way.From),
            Named(way.To),
            [.. way.When.Select(condition => (StatePlayer.IdOf(condition.Parameter), condition))],
            way.Blend))];

        Parameters = [.. Ways.SelectMany(way => way.When).Select(condition => condition.Parameter)];
        Parameters.UnionWith(nodes.Values.Where(node => node.Speed != null).Select(node => node.Speed!.Value));
        Behaviours = [.. graph.States.SelectMany(state => Named(state.Name).Behaviours)];
    }

    public Node First { get; }

    public Way[] Ways { get; }

    public HashSet<int> Parameters { get; }

    public IReadOnlyList<StateBehaviour> Behaviours { get; }

    public Node? Find(int state) => nodes.GetValueOrDefault(state);

    private Node Named(string state) => Find(StatePlayer.IdOf(state)) ??
        throw new InvalidDataException($"A transition speaks of the state \"{state}\", which is not in its graph.");

    public sealed class Node(GraphState state, SceneObject root)
    {
        public int Id { get; } = StatePlayer.IdOf(state.Name);

        public MotionRun? Run { get; } = state.Motion == null ? null : new MotionRun(state.Motion, root);

        /// <summary>Seconds; a state without a motion counts in whole ones.</summary>
        public double Length { get; } = state.Motion is { Length: > 0 } motion ? motion.Length : 1;

        public int? Speed { get; } = state.SpeedParameter == "" ? null : StatePlayer.IdOf(state.SpeedParameter);

        public StateBehaviour[] Behaviours { get; } = [.. state.Behaviours?.Invoke() ?? []];
    }

    /// <summary>A transition; from null is from any other state.</summary>
    public sealed record Way(Node? From, Node To, (int Parameter, GraphCondition Condition)[] When, float Blend);
}
