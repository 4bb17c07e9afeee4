namespace Kerbline.Content.Sceneries.Houses;

/// <summary>
/// Pictures of walls, in their order in the stack. Each is 6 m wide and two floors of 3.2 m high; shops are one of 4 m. They are
/// light grey, so that a wall's own colour makes them what they are.
/// </summary>
internal enum FacadeLayer
{
    Plaster, Brick, Office, Glass, French, ShopWide, ShopTall, Plain, FlatRoof, Tiles, Cottage, Metal, Gate, Entrance, Villa,
    Boards, ShopBooks, ShopHome, ShopBikes, ShopMedicine, ShopMusic, ShopToys, ShopCakes, Bank
}
