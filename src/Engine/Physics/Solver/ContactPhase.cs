namespace Kerbline.Engine.Physics;

internal enum ContactPhase { Began, Lasted, Ended }
