namespace PM;

public record struct PMPair<T, K>(T Key, K Value);
