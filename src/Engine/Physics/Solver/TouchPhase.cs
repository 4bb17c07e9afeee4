namespace Kerbline.Engine.Physics;

internal enum TouchPhase { Began, Lasted, Ended }
