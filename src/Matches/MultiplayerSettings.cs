namespace OBRIN;

public static class MultiplayerSettings
{
    /// <summary>Test: pages show what only developers need. The program's start sets it.</summary>
    public static Enviroment Enviroment { get => environment.Value; set => environment.Value = value; }

    private static readonly PerRun<Enviroment> environment = new(() => Enviroment.Production);
}

public enum Enviroment
{
    Unknown = 0,
    Test = 1,
    Production = 2,
    ProductionCluster = 3,
}
