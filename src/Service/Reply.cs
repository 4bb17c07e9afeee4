using System.Text;
using System.Text.Json;
using System.Text.Json.Serialization.Metadata;
using Kerbline.Contracts;

namespace Kerbline.Service;

/// <param name="Kind">Of the content, such as "application/json".</param>
public sealed record Reply(int Status, string Kind, byte[] Body)
{
    public static Reply Text(string text, string kind = "text/plain") =>
        new(200, kind + "; charset=utf-8", Encoding.UTF8.GetBytes(text));

    public static Reply Json<T>(T answer, JsonTypeInfo<T> type) =>
        new(200, "application/json", JsonSerializer.SerializeToUtf8Bytes(answer, type));

    /// <param name="kind">Such as "image/png".</param>
    public static Reply Bytes(byte[] content, string kind = "application/octet-stream") => new(200, kind, content);

    public static Reply Refuse(string code, int status) =>
        Json(new Refusal { Code = code }, Wire.Default.Refusal) with { Status = status };
}
