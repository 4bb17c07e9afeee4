namespace PM;

/// <summary>Short names of countries and languages, from the other forms that services use.</summary>
public static class CountryCodes
{
    private const string Unknown = "US", UnknownLanguage = "en";

    /// <summary>Three letters and two, as in the standard. TAJ and SCG are old, and still sent.</summary>
    private const string Countries =
        "AFGAF ALBAL AREAE ARGAR ARMAM AUSAU AUTAT AZEAZ BELBE BGDBD BGRBG BHRBH BIHBA BLRBY BLZBZ BOLBO BRABR BRNBN CANCA CHECH "
        + "CHLCL CHNCN COLCO CRICR CZECZ DEUDE DNKDK DOMDO DZADZ ECUEC EGYEG ESPES ESTEE ETHET FINFI FRAFR FROFO GBRGB GEOGE GRCGR "
        + "GRLGL GTMGT HKGHK HNDHN HRVHR HUNHU IDNID INDIN IRLIE IRNIR IRQIQ ISLIS ISRIL ITAIT JAMJM JORJO JPNJP KAZKZ KENKE KGZKG "
        + "KHMKH KORKR KWTKW LAOLA LBNLB LBYLY LIELI LKALK LTULT LUXLU LVALV MACMO MARMA MCOMC MDVMV MEXMX MKDMK MLTMT MNEME MNGMN "
        + "MYSMY NGANG NICNI NLDNL NORNO NPLNP NZLNZ OMNOM PAKPK PANPA PERPE PHLPH POLPL PRIPR PRTPT PRYPY QATQA ROURO RUSRU RWARW SAUSA "
        + "SCGCS SENSN SGPSG SLVSV SRBRS SVKSK SVNSI SWESE SYRSY TAJTJ THATH TKMTM TTOTT TUNTN TURTR TWNTW UKRUA URYUY USAUS UZBUZ "
        + "VENVE VNMVN YEMYE ZAFZA ZWEZW";

    private const string Languages =
        "Afrikaans af,Arabic ar,Basque eu,Bulgarian bg,Catalan ca,Chinese zh,Czech cs,Danish da,Dutch nl,English en,Estonian et,"
        + "Faroese fo,Finnish fi,French fr,German de,Greek el,Hebrew he,Hungarian hu,Icelandic is,Indonesian id,Italian it,Japanese ja,"
        + "Korean ko,Latvian lv,Lithuanian lt,Norwegian no,Polish pl,Portuguese pt,Romanian ro,Russian ru,SerboCroatian sh,Slovak sk,"
        + "Slovenian sl,Spanish es,Swedish sv,Thai th,Turkish tr,Ukrainian uk,Vietnamese vi";

    private static readonly IReadOnlyDictionary<string, string> byCountry =
        Countries.Split(' ').ToDictionary(entry => entry[..3], entry => entry[3..]).AsReadOnly();

    private static readonly IReadOnlyDictionary<string, string> byLanguage =
        Languages.Split(',').Select(entry => entry.Split(' ')).ToDictionary(entry => entry[0], entry => entry[1]).AsReadOnly();

    /// <summary>"DEU" becomes "DE". An unknown one counts as the United States.</summary>
    public static string ConvertISO3ToISO2(string iso3) => byCountry.GetValueOrDefault(iso3.ToUpperInvariant(), Unknown);

    /// <summary>"German" becomes "de". An unknown one counts as English.</summary>
    public static string ConvertCountryToISOCode(string countryName) => byLanguage.GetValueOrDefault(countryName, UnknownLanguage);
}
