using Roriv.Server.Hosting;

namespace Roriv.Server.Catalogues;

/// <summary>Where clients find the server's pictures and battles.</summary>
internal sealed class Addresses
{
    public int HttpPort { get; set; } = 7350;
    public int BattlePort { get; set; } = 7350;

    public string Picture(Connection client, string file) =>
        new UriBuilder("http", client.Host, HttpPort, $"pictures/{file}").ToString();
}
