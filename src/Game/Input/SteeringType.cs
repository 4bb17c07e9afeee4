namespace VirovovIror.Controls;

/// <summary>One way to steer on the screen, laid out for either hand; a missing side shows nothing.</summary>
public sealed record SteeringType(SceneObject? left, SceneObject? right);
