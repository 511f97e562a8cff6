namespace Roriv.Game.Session.Models;

/// <summary>A notice from the server about a friend, the party or the clan.</summary>
public class SignalModel
{
    public SignalType Type;
}

/// <summary>A friendship or a request changed.</summary>
public sealed class FriendSignal : SignalModel
{
    public string Id = "";
}

/// <summary>A friend wrote.</summary>
public sealed class ChatSignal : SignalModel
{
    public string Id = "";
}

/// <summary>A friend came, went or moved.</summary>
public sealed class OnlineStatusSignal : SignalModel
{
    public string Id = "";
    public string Status = "";
    public string Place = "";
    public string GameId = "";
}

/// <summary>A friend invites the player to a party, or asks to join the player's.</summary>
public sealed class TeamUpInviteSignal : SignalModel
{
    public string TeamId = "";
    public string PlayerId = "";
    public int HeroId;
    public int SkinId;
    public string Name = "";
}

/// <summary>A team-mate picked another hero.</summary>
public sealed class TeammateChangedHeroSignal : SignalModel
{
    public string PlayerId = "";
    public int HeroId;
    public int SkinId;
    public int HeroLevel;
    public Dictionary<string, int> ItemLevels = [];
}

/// <summary>A team-mate is ready, or no longer.</summary>
public sealed class TeammateChangedReadySignal : SignalModel
{
    public string PlayerId = "";
    public bool IsReady;
    public TeamState TeamState;
}

/// <summary>A signal that carries a chat message.</summary>
public abstract class MessageSignal : SignalModel
{
    public int MessageId;
    public MessageData Message = new();
}

/// <summary>Someone wrote in the party's chat.</summary>
public sealed class NewTeamUpMessage : MessageSignal;

/// <summary>Someone wrote on the result page.</summary>
public sealed class NewGameResultMessage : MessageSignal;

/// <summary>A team-mate picked another lobby theme.</summary>
public sealed class TeammateChangeLobbyTheme : SignalModel
{
    public string PlayerId = "";
    public int LobbyThemeId;
}
