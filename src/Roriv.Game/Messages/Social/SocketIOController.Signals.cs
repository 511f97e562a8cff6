namespace Roriv.Game.Messages;

// Notices about friends, the party and the clan. The server pushes each, and lists it in every poll until it is acknowledged.
public sealed partial class SocketIOController
{
    public Action<SignalModel>? GetSignalComplete;

    private string lastSignalId = "";

    public bool CheckSignal() => Send("CheckSignal");

    public bool AckSignal(string signalId) => Send("AckSignal", new() { ["Id"] = signalId });

    public bool AckSignals(IEnumerable<string> signals) => Send("AckSignals", new() { ["SignalIds"] = signals.ToIdList() });

    private void ListenToSignals()
    {
        On("GetSignal", () => GetSignalComplete, (_, signal) =>
        {
            var type = ReadSignalType(signal);
            AckSignal(signal["Id"].Text);
            DeliverSignal(signal, type);
        });
        On("GetSignalsComplete", () => GetSignalComplete, (_, json) =>
        {
            // Each signal fails alone and is acknowledged all the same, or every poll would bring all of them again.
            var ids = new List<string>();
            foreach (var signal in json["Signals"].Items)
            {
                Log.Guard(() =>
                {
                    ids.Add(signal["Id"].Text);
                    DeliverSignal(signal, ReadSignalType(signal));
                });
            }

            AckSignals(ids);
        });
    }

    private void DeliverSignal(Json json, SignalType type)
    {
        var id = json["Id"].Text;
        if (id == lastSignalId)
            return;

        lastSignalId = id;
        if (ReadSignal(type, json["Signal"]["Data"]) is not { } signal)
            return;

        signal.Type = type;
        GetSignalComplete?.Invoke(signal);
    }

    private static SignalType ReadSignalType(Json json) => (SignalType)json["Signal"]["Type"].Number;

    private static SignalModel? ReadSignal(SignalType type, Json data) => type switch
    {
        >= SignalType.NewFriendRequest and <= SignalType.DeleteFriendRequest => new FriendSignal { Id = data.Text },
        SignalType.NewFriendMessage => new ChatSignal { Id = data.Text },
        SignalType.ChangeOnlineStatus => new OnlineStatusSignal
        {
            Id = data["Id"].Text,
            Status = data["Status"].Text,
            Place = data["Place"].Text,
            GameId = data["GameId"].Text,
        },
        SignalType.TeamUpInvite or SignalType.TeamUpJoinRequest => new TeamUpInviteSignal
        {
            TeamId = data["TeamId"].Text,
            PlayerId = data.Find("PlayerId")?.Text ?? "",
            Name = data["Name"].Text,
            HeroId = data["HeroId"].Int,
            SkinId = data["SkinId"].Int,
        },
        SignalType.TeammateChangedHero => new TeammateChangedHeroSignal
        {
            HeroId = data["HeroId"].Int,
            SkinId = data["SkinId"].Int,
            PlayerId = data["PlayerId"].Text,
            HeroLevel = data["HeroLevel"].Int,
            ItemLevels = data["ItemLevels"].PlayerItemLevels(),
        },
        SignalType.TeammateChangedReady => new TeammateChangedReadySignal
        {
            IsReady = data["IsReady"].Bool,
            PlayerId = data["PlayerId"].Text,
            TeamState = (TeamState)data["TeamState"].Int,
        },
        SignalType.NewTeamupMessage => ReadMessageSignal<NewTeamUpMessage>(data),
        SignalType.GameResultMessage => ReadMessageSignal<NewGameResultMessage>(data),
        SignalType.TeammateChangeLobbyTheme =>
            new TeammateChangeLobbyTheme { PlayerId = data["PlayerId"].String, LobbyThemeId = data["LobbyThemeId"].Number },
        SignalType.TeamUpChange or SignalType.ClanChanged => new SignalModel(),
        _ => null,
    };

    private static T ReadMessageSignal<T>(Json data)
        where T : MessageSignal, new()
    {
        var signal = new T { MessageId = data["MessageId"].Number, Message = GetMessage(data["Message"]) };
        signal.Message.MessageId = signal.MessageId;
        return signal;
    }
}
