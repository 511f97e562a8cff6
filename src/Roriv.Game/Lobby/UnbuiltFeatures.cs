namespace Roriv.Game.Lobby;

// Not built yet: the clan service, which is to make this request. This class goes then.
/// <summary>Fetches what the clan button waits for before it takes a click.</summary>
internal sealed class UnbuiltFeatures : Component
{
    private readonly RepeatedRequest clanRequest = new();

    protected override void OnFirstFrame()
    {
        var connection = SocketIOController.Instance;
        this.Listen(connection, socket => ref socket.GetClanComplete, (OwnClanAnswer)OnClan);
        clanRequest.Start(this, () => connection.GetClan());
    }

    private void OnClan(string status, ClanData? clan, ChatMessage chat)
    {
        clanRequest.Stop();
        (Data.Instance.SClan.clan, Data.Instance.SClan.receiveData) = (clan, true);
    }
}
