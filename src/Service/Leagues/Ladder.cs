using OBRIN;

namespace Kerbline.Service.Leagues;

/// <summary>Which ranking is meant.</summary>
/// <param name="Category">See <see cref="ScoreReport.category"/>.</param>
/// <param name="Week">Null: the best scores since the beginning.</param>
/// <param name="Country">Null: the whole world.</param>
internal sealed record Ladder(string Category, int? Week, string? Country = null);
