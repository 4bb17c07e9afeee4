using static PM.PlacementManagerPMGUI;

namespace PM;

/// <summary>One thing that a movement changes, from where and to where.</summary>
public sealed class AnimationDataPMGUI
{
    public EasePMGUI ease = EasePMGUI.EaseOutExpo;
    public bool isUsed;

    public PositionType positionFromType, positionToType;
    public Vector3 positionFrom, positionTo;
    public ScreenEdgePosition positionFromEdge, positionToEdge;
    public Vector2 edgeMarginFrom, edgeMarginTo;

    /// <summary>Places are meant before the widgets' camera, wherever the object's parent stands.</summary>
    public bool compensateLocalPosition;

    public ScaleType scaleFromType, scaleToType;
    public Vector3 scaleFrom = Vector3.One, scaleTo = Vector3.One;

    /// <summary>Degrees.</summary>
    public Vector3 rotationFrom, rotationTo;
    public RotationType rotationFromType, rotationToType;
}

public enum AnimationType { Move = 0, Scale = 1, Rotate = 2 }

public enum PositionType
{
    LocalPosition = 0,

    /// <summary>Where the object stood at first.</summary>
    CurrentPosition = 1,
    ScreenEdgeInside = 2,
    ScreenEdgeOutside = 3,

    /// <summary>Seen from the other end.</summary>
    RelativeVector = 4,
}

public enum ScaleType { LocalScale = 0, CurrentScale = 1, RelativeScale = 2 }

public enum RotationType { LocalRotation = 0, CurrentRotation = 1 }

public enum AnimationWrapMode { None = 0, Loop = 1, PingPong = 2 }

public enum ActionOnAwake { None = 0, Play = 1, Rewind = 2, Hide = 3 }

public enum TimeMode { RealTime = 0, GameTime = 1 }
