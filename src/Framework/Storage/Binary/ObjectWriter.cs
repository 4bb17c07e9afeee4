using System.Text;

namespace DataManagement.Binary;

/// <summary>
/// Writes an object graph: a table of member names, a table of type names, then the elements, which name both by number.
/// </summary>
internal sealed class ObjectWriter
{
    private readonly NumberedTexts names = new();
    private readonly NumberedTexts types = new();
    private readonly MemoryStream body = new();
    private readonly BinaryWriter writer;

    private ObjectWriter() => writer = new BinaryWriter(body, Encoding.UTF8);

    /// <exception cref="StoredDataException">Something in it cannot be stored.</exception>
    public static byte[] Write(object root)
    {
        var element = new ElementTree().Build(root);
        var content = new ObjectWriter();
        content.Write(element);

        var whole = new MemoryStream();
        using var front = new BinaryWriter(whole, Encoding.UTF8);
        content.names.Write(front);
        content.types.Write(front);
        front.Write(content.body.ToArray());
        return whole.ToArray();
    }

    private void Write(Element element)
    {
        var code = element.IsShared ? Shared(element.Code) : element.Code;
        writer.Write((byte)code);
        Number(names.NumberOf(element.Name ?? ""));
        Number(types.NumberOf(WrittenType(element)));
        if (element.IsShared || code == ElementCode.Reference)
            Number(element.Number);

        switch (element.Code)
        {
            case ElementCode.Simple:
                writer.Write(true);
                SimpleValues.Write(writer, element.Value!);
                break;

            case ElementCode.Object:
                WriteAll(element.Members);
                break;

            case ElementCode.Collection:
                Number(types.NumberOf(NameOf(ItemTypes.Of(element.Value!.GetType()))));
                WriteAll(element.Members);
                WriteAll(element.Items);
                break;

            case ElementCode.Dictionary:
                var (key, value) = ItemTypes.OfDictionary(element.Value!.GetType());
                Number(types.NumberOf(NameOf(key)));
                Number(types.NumberOf(NameOf(value)));
                WriteAll(element.Members);
                Number(element.Items.Count / 2);
                element.Items.ForEach(Write);
                break;

            case ElementCode.Array:
                Number(types.NumberOf(NameOf(ItemTypes.Of(element.Value!.GetType()))));
                Number(((Array)element.Value).GetLowerBound(0));
                WriteAll(element.Items);
                break;

            case ElementCode.MultiArray:
                WriteMultiArray(element, (Array)element.Value!);
                break;
        }
    }

    private void WriteMultiArray(Element element, Array array)
    {
        Number(types.NumberOf(NameOf(array.GetType().GetElementType()!)));
        Number(array.Rank);
        for (int dimension = 0; dimension < array.Rank; dimension++)
        {
            Number(array.GetLength(dimension));
            Number(array.GetLowerBound(dimension));
        }

        Number(element.Items.Count);
        for (int i = 0; i < element.Items.Count; i++)
        {
            Number(array.Rank);
            foreach (int index in ArrayPlaces.At(array, i))
                Number(index);

            Write(element.Items[i]);
        }
    }

    private void WriteAll(List<Element> elements)
    {
        Number(elements.Count);
        elements.ForEach(Write);
    }

    private void Number(int number) => CompactNumber.Write(writer, number);

    /// <summary>Empty where the reader knows the type already.</summary>
    private static string WrittenType(Element element)
    {
        if (element.Code is ElementCode.Absent or ElementCode.Reference)
            return "";

        var type = element.Value is Type ? typeof(Type) : element.Value!.GetType();
        return type == element.DeclaredType ? "" : NameOf(type);
    }

    private static string NameOf(Type type) => StoredTypes.IsAllowed(type)
        ? StoredTypes.NameOf(type)
        : throw new StoredDataException($"{type} may not be stored: its owner must name it with StoredTypes.Allow.");

    private static ElementCode Shared(ElementCode code) => code switch
    {
        ElementCode.Object => ElementCode.SharedObject,
        ElementCode.Collection => ElementCode.SharedCollection,
        ElementCode.Dictionary => ElementCode.SharedDictionary,
        ElementCode.Array => ElementCode.SharedArray,
        _ => ElementCode.SharedMultiArray,
    };
}
