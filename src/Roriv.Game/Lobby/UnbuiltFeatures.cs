namespace Roriv.Game.Lobby;

// Not built yet: the tournaments' page, which is to make this request. This class goes then.
/// <summary>Fetches what the tournament button waits for before it takes a click.</summary>
internal sealed class UnbuiltFeatures : Component
{
    private readonly RepeatedRequest summaryRequest = new();

    protected override void OnFirstFrame()
    {
        var connection = SocketIOController.Instance;
        this.Listen(connection, socket => ref socket.GetAllTournamentsSummaryComplete, OnSummary);
        summaryRequest.Start(this, () => connection.GetAllTournamentsSummary());
    }

    private void OnSummary(List<TournamentSummaryModel> tournaments)
    {
        summaryRequest.Stop();
        Data.Instance.STournament.tournamentSummary = new() { tournamentSummary = tournaments, receiveData = true };
    }
}
