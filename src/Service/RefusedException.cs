using Kerbline.Contracts;

namespace Kerbline.Service;

/// <summary>Thrown anywhere while a question is answered: the asker gets the code, and nothing of the work is kept.</summary>
/// <param name="code">See <see cref="Refusal"/>.</param>
public sealed class RefusedException(string code, int status = 400) : Exception(code)
{
    public string Code { get; } = code;

    public int Status { get; } = status;
}
