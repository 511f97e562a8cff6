using Roriv.Server.Catalogues;
using Roriv.Server.Community;
using Roriv.Server.Requests;
using Roriv.Server.Tutorials;

namespace Roriv.Server.Matches;

/// <summary>The requests that lead into a battle: searching, trying a hero, a tutorial, and watching.</summary>
internal sealed class MatchRequests(
    MatchMaker maker, ModeRotation rotation, People people, Content content, ServerSettings settings, Addresses addresses,
    TutorialBattles tutorials)
{
    /// <summary>For this long after a cancel, a repeat of the search counts as one that crossed the cancel on the wire.</summary>
    private static readonly TimeSpan Crossing = TimeSpan.FromSeconds(3);

    private readonly Dictionary<string, DateTimeOffset> cancelledAt = [];

    public Admission AdmitToTournament { get; set; } = _ => null;

    public Admission AdmitToCalendarEvent { get; set; } = _ => null;

    /// <summary>The rotating mode that a player goes on with, if he asks for a new battle from the last one's result.</summary>
    public Func<string, GameMode?> ModeToRepeat { get; set; } = _ => null;

    public void Register(Router router)
    {
        router.ForPlayer("FindMatch", Find);
        router.ForPlayer("CancelFindMatch", Cancel);
        router.ForPlayer("FindTryMatch", FindTry);
        router.ForPlayer("FindTutorialMatch", FindTutorial);
        router.ForPlayer("GetPlayerMatchData", Watch);
    }

    /// <summary>The invitation to the player's running battle, if he has one to return to.</summary>
    public object? BattleToRejoin(Request request) =>
        maker.MatchOf(request.Player.Id) is { IsCompetitive: true } match ? Invite(request, match) : null;

    /// <summary>
    /// A client that logs in has forgotten it. A lesson begins afresh, and whoever tried a hero is not busy any more.
    /// </summary>
    public void DropPracticeBattle(string playerId)
    {
        if (maker.MatchOf(playerId) is { IsCompetitive: false } match)
            match.Battle.World.Referee.End(winner: null);
    }

    private object Find(Request request)
    {
        var (player, payload) = (request.Player, request.Payload);
        bool isFirst = payload.Flag("FirstRequest");
        bool wantsRotating = !payload.Flag("Default") && player.Unlocked.Contains(EventType.ModeSwitching);
        var admit = payload.Text("TournamentId") != "" ? AdmitToTournament
            : payload.Flag("IsCalendarEventMatch") ? AdmitToCalendarEvent
            : null;

        if (BattleToRejoin(request) is { } running)
            return running;
        if (!isFirst && request.Now - cancelledAt.GetValueOrDefault(player.Id) < Crossing)
            return new { Status = "canceled" };

        var occasion = admit?.Invoke(request);
        if (admit != null && occasion == null)
        {
            maker.Cancel(player.Id);
            return Error("event not found");
        }

        cancelledAt.Remove(player.Id);
        var mode = occasion?.Mode
            ?? (wantsRotating ? ModeToRepeat(player.Id) ?? rotation.RotatingAt(request.Now) : rotation.Stable);

        // Only the lobby's own battle button introduces a mode.
        if (occasion == null)
            player.Tutorials.FinishIntroductionOf(mode);
        if (occasion == null && mode == GameMode.Hunt && TutorialBattles.HuntFor(player) is { } lesson)
            return Invite(request, maker.Start(request.Store, lesson, [Entrant.Of(Asker(request))]));

        var waiting = maker.Search(request, mode, isFirst, occasion: occasion);
        return BattleToRejoin(request) ?? new
        {
            Status = "finding",
            PlayersCount = waiting.Sum(search => search.Size),
            PlayerRequired = ModeRules.Of(waiting[0].Mode).Players,
            HasTeam = false,
            CanCancel = true,
            waiting[0].Mode,
        };
    }

    private object Cancel(Request request)
    {
        if (maker.MatchOf(request.Player.Id) is { IsCompetitive: true })
            return new Refusal("match found");

        maker.Cancel(request.Player.Id);
        cancelledAt[request.Player.Id] = request.Now;
        return new { Status = Answer.Ok };
    }

    /// <summary>Any hero and skin may be tried, owned or not.</summary>
    private object FindTry(Request request)
    {
        int heroId = request.Payload.Int("HeroId");
        int skinId = request.Payload.Int("SkinId");
        if (!content.Heroes.TryGetValue(heroId, out var hero) || (skinId != 0 && !hero.Skins.ContainsKey(skinId)))
            return Error("hero not found");

        return Alone(request, GameMode.Try, Entrant.Of(Asker(request), heroId, skinId));
    }

    private object FindTutorial(Request request) =>
        TutorialBattles.ScriptedFor(request.Player) is { } mode
            ? Alone(request, mode, Entrant.Of(Asker(request)), TutorialBattles.Rival)
            : Error("no tutorial match");

    /// <summary>Starts at once: the pages that ask for these give up on a "finding".</summary>
    private object Alone(Request request, GameMode mode, Entrant entrant, Staging? staging = null)
    {
        var match = maker.MatchOf(entrant.PlayerId);
        if (match is { IsCompetitive: true })
            return Error("already in a match");

        var seat = match?.Mode == mode ? match.SeatOf(entrant.PlayerId) : null;
        bool isRepeat = seat?.HeroId == entrant.Seat.HeroId && seat.SkinId == entrant.Seat.SkinId;
        if (isRepeat)
            return Invite(request, match!);

        // Left to run out, one client's battles could pile up.
        match?.Battle.World.Referee.End(winner: null);
        match = maker.Start(request.Store, mode, [entrant], staging);
        tutorials.Follow(match.Battle, request.Player);
        return Invite(request, match);
    }

    private object Watch(Request request)
    {
        string publicId = request.Payload.Text("PlayerPublicId");
        if (!settings.Viewers.Contains(request.Player.PublicId))
            return new Refusal("has no permission");
        if (request.Store.FindByPublicId(publicId) is not { } watched || maker.MatchOf(watched.Id) is not { } match)
            return new Refusal("not found");

        return match.InviteViewer(request.Player.Id, watched.Id, BattleServer(request));
    }

    private Person Asker(Request request) => people.Get(request.Store, request.Player.Id);

    private object Invite(Request request, Match match) => match.Invite(request.Player.Id, BattleServer(request));

    private object BattleServer(Request request) => new { Addr = request.Connection.Host, Port = addresses.BattlePort };

    private static object Error(string text) => new { Error = text };
}
