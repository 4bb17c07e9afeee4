namespace GameStateRecording;

/// <summary>All that a recorder remembers of its object.</summary>
public interface IObjectState;
