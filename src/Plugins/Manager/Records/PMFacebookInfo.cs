namespace PM;

public sealed record PMFacebookInfo(string id, string name);
