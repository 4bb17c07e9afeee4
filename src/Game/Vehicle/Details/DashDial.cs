namespace VirovovIror.Vehicles;

/// <summary>What an instrument before the driver shows.</summary>
public enum DashDial { Speed, Engine, Air }
