namespace DataManagement.Binary;

/// <summary>First byte of an element. "Shared" ones occur again further on and carry a number for that.</summary>
internal enum ElementCode : byte
{
    Collection = 1,
    Object = 2,
    Dictionary = 3,
    MultiArray = 4,
    Absent = 5,
    Simple = 6,
    Array = 7,
    SharedObject = 8,
    Reference = 9,
    SharedCollection = 10,
    SharedDictionary = 11,
    SharedArray = 12,
    SharedMultiArray = 13,
}
