namespace Roriv.Game.Lobby;

// Not built yet: the clan service and the tournaments' page, which are to make these requests. This class goes then.
/// <summary>Fetches what the clan and tournament buttons wait for before they take a click.</summary>
internal sealed class UnbuiltFeatures : Component
{
    private readonly RepeatedRequest clanRequest = new();
    private readonly RepeatedRequest summaryRequest = new();

    protected override void OnFirstFrame()
    {
        var connection = SocketIOController.Instance;
        this.Listen(connection, socket => ref socket.GetClanComplete, (OwnClanAnswer)OnClan);
        this.Listen(connection, socket => ref socket.GetAllTournamentsSummaryComplete, OnSummary);
        clanRequest.Start(this, () => connection.GetClan());
        summaryRequest.Start(this, () => connection.GetAllTournamentsSummary());
    }

    private void OnClan(string status, ClanData? clan, ChatMessage chat)
    {
        clanRequest.Stop();
        (Data.Instance.SClan.clan, Data.Instance.SClan.receiveData) = (clan, true);
    }

    private void OnSummary(List<TournamentSummaryModel> tournaments)
    {
        summaryRequest.Stop();
        Data.Instance.STournament.tournamentSummary = new() { tournamentSummary = tournaments, receiveData = true };
    }
}
