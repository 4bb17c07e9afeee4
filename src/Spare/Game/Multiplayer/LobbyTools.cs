using System.Globalization;
using System.Text;

namespace VirovovIror.Multiplayer;

/// <summary>For whoever tries matches out.</summary>
public static class LobbyTools
{
    extension(MultiplayerModule)
    {
        public static void ToggleBeServer() => MultiplayerModule.beServer = !MultiplayerModule.beServer;
    }

    extension(MultiplayerInitView)
    {
        /// <summary>Writes the players' colours into the log, as code.</summary>
        public static void PrintColors()
        {
            var text = new StringBuilder("string[] textColor = new string[] {\n");
            foreach (var (r, g, b, a) in MultiplayerModule.multiplayerData.playerColors)
                text.Append(CultureInfo.InvariantCulture, $"\"{Part(r):X2}{Part(g):X2}{Part(b):X2}{Part(a):X2}\",\n");

            Log.Info(text.Append("};").ToString());
        }
    }

    private static int Part(float value) => (int)MathF.Round(value * 255);
}
