namespace NBidi;

/// <summary>How a character takes part in the order of a line; names as in the Unicode standard, annex 9.</summary>
internal enum BidiClass
{
    /// <summary>Left-to-right letter.</summary>
    L,

    /// <summary>Right-to-left letter.</summary>
    R,

    /// <summary>Arabic letter.</summary>
    AL,

    /// <summary>European digit.</summary>
    EN,

    /// <summary>Plus and minus.</summary>
    ES,

    /// <summary>Currencies, percent, degrees.</summary>
    ET,

    /// <summary>Arabic digit.</summary>
    AN,

    /// <summary>Comma, point, colon between digits.</summary>
    CS,

    /// <summary>Mark on the letter before it.</summary>
    NSM,

    /// <summary>Has no place in the line.</summary>
    BN,

    /// <summary>End of a paragraph.</summary>
    B,

    /// <summary>Tabulator.</summary>
    S,

    /// <summary>Blank.</summary>
    WS,

    /// <summary>Everything else.</summary>
    ON,
    LRE,
    RLE,
    LRO,
    RLO,
    PDF,
}
