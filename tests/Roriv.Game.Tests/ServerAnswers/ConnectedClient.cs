using Roriv.Server;
using Roriv.Server.Accounts;
using StoredPlayer = Roriv.Server.Accounts.Player;

namespace Roriv.Game.Tests.ServerAnswers;

/// <summary>The client's own event connection to the practice server, without any screen. A parser that fails is loud.</summary>
public abstract class ConnectedClient : IDisposable
{
    protected Playtest Play { get; } = Playtest.Empty();

    protected PracticeServer Practice => Play.Server;

    protected static SocketIOController Wire => SocketIOController.Instance;

    protected StoredPlayer Stored => Practice.Read(Wire.playerId);

    public void Dispose() => Play.Dispose();

    protected void Connect(Credentials? credentials = null)
    {
        Wire.Init("127.0.0.1", Practice.HttpPort, credentials?.PlayerId, credentials?.Code);
        Play.WaitUntil(() => Wire.SocketIsAvailable(isPing: false));
    }

    protected void ConnectAs(Action<StoredPlayer>? arrange = null) => Connect(Practice.AddPlayer(arrange: arrange));

    /// <summary>Sends a request once, and gives what its callback hands on.</summary>
    protected T Ask<T>(Func<bool> request, Action<Action<T>> subscribe)
    {
        List<T> answers = [];
        subscribe(answers.Add);
        Assert.True(request());
        Play.WaitUntil(() => answers.Count > 0, seconds: 1);
        return Assert.Single(answers);
    }

    /// <summary>The login's parser drops the heroes that the catalogue doesn't know, so that is fetched first.</summary>
    protected (Session.Models.Player Player, MatchMake Match, JoystickConfig? Controls) LogIn()
    {
        Data.Instance.SCaches.herodata = Ask<List<Hero>>(Wire.GetHeroes, got => Wire.GetHeroesComplete = got);
        var login = Ask<(Session.Models.Player Player, MatchMake, JoystickConfig?)>(
            Wire.Login, got => Wire.loginComplete = (player, match, _, controls) => got((player, match, controls)));
        Data.Instance.SPlayerProfile.player = login.Player;
        return login;
    }
}
