namespace Kerbline.Content.Measures.Routes;

/// <summary>Something on the way: a gate, or a place to stand in.</summary>
/// <param name="Place">Looking the way it is passed.</param>
/// <param name="Rest">Seconds to stand there; 0: one drives through.</param>
/// <param name="IsBay">It has to be met exactly, with moves if need be.</param>
internal readonly record struct WayMark(Pose Place, float Rest = 0, bool IsBay = false);
