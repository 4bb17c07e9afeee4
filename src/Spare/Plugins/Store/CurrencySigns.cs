using System.Globalization;

namespace PM;

public static class CurrencySigns
{
    extension(AmazonIAPProvider)
    {
        /// <summary>"20AC": €.</summary>
        public static char HexToChar(string hex) => (char)ushort.Parse(hex, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture);
    }
}
