namespace VirovovIror.Traffic;

/// <summary>All people of a scenery, and its list of pavements.</summary>
public class PedestrianManager : Behaviour
{
    /// <summary>Null without people.</summary>
    public static PedestrianManager? Instance => World.Single<PedestrianManager>();

    /// <summary>All pavements; <see cref="TrafficLineGroup.GroupId"/> is the index.</summary>
    public List<TrafficLineGroup> TrafficGroups { get; } = [];

    /// <summary>Those in play; a recycled one leaves the list.</summary>
    public List<PedestrianBehaviour> ActivePedestrians { get; } = [];
}
