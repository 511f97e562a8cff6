using Roriv.Game;
using Roriv.Game.Framework.Saving;
using Roriv.Game.Framework.SharedData;
using Roriv.Game.Tutorials;
using Roriv.Server.Accounts;

namespace Roriv.Playtesting;

public sealed partial class Playtest
{
    /// <summary>The player whom this device logs in as.</summary>
    public string PlayerId => Look(() => SaveManager.Load<string>("id")) ?? throw Failure("Nobody has signed up on this device.");

    /// <summary>A copy of what the server has stored of that player.</summary>
    public Player Account => Server.Read(PlayerId);

    /// <summary>A known player who has just arrived in the lobby.</summary>
    public static Playtest InLobby(Setup? setup = null) => InLobby(_ => { }, setup);

    /// <summary>The same, with the account arranged on the server before the login.</summary>
    public static Playtest InLobby(Action<Player> arrange, Setup? setup = null) => LoggingIn(arrange, setup).WaitForLobby();

    /// <summary>A known player's game at its very start.</summary>
    public static Playtest LoggingIn(Action<Player>? arrange = null, Setup? setup = null) =>
        LoggingIn(new Hall(setup), name: null, arrange);

    internal static Playtest LoggingIn(Hall hall, string? name, Action<Player>? arrange)
    {
        // Start-up reads the saved account only after its first wait.
        var game = new Playtest(hall, GameStart.Run) { Name = name };
        var (id, _, code) = game.Server.AddPlayer(name ?? "Arash", arrange);
        Game.Account.SavedAccount.Set(id, code);
        TutorialButtonState.MarkAllSeen();
        return game;
    }

    public Playtest WaitForNameStep() => WaitUntil(() => CanClick("SignUpManager/Name"));

    /// <summary>Until the lobby page is shown and has had its first answers.</summary>
    public Playtest WaitForLobby() => WaitForScene("MainMenu").WaitUntil(() => TopPage is not null).Wait(1);

    /// <summary>Loads the lobby as after a battle that did this to the account, without playing one.</summary>
    public Playtest ReturnFromBattle(Action<Player> outcome)
    {
        Server.Edit(PlayerId, outcome);
        PreviousSceneTracker.Instance.SetPreviousScene(PreviousSceneState.Battle);
        Stage.Load("MainMenu");
        return Wait(0.5f);
    }
}
