using Kerbline.Engine.Hosting;

namespace Kerbline.Framework.Tests;

internal sealed class Run() : Host(new HostOptions());
