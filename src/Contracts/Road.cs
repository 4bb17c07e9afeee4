using System.Text.Json.Serialization.Metadata;

namespace Kerbline.Contracts;

/// <summary>
/// A question to the service and what comes back. Both ends use the same line, so they cannot drift apart: the game asks with a
/// POST, the service answers with status 200, or with 400 and more and a <see cref="Refusal"/>.
/// </summary>
/// <param name="Path">Below the service's address, such as "matches/league".</param>
public sealed record Road<TQuestion, TAnswer>(string Path, JsonTypeInfo<TQuestion> Question, JsonTypeInfo<TAnswer> Answer);
