namespace Kerbline.Engine;

/// <summary>The places in a frame where tasks go on.</summary>
internal enum WaitStage { PhysicsStep, Tasks, EndOfFrame }
