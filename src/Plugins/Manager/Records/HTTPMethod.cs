namespace PM;

public enum HTTPMethod
{
    GET = 0,
    POST = 1,
}
