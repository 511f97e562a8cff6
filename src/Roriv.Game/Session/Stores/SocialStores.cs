namespace Roriv.Game.Session.Stores;

/// <summary>The friends and the open requests.</summary>
public sealed class SFriends : AnswerStore
{
    public FriendsListModel FriendsList = new();

    /// <summary>Keeps a new answer, which every tab then shows afresh.</summary>
    public void Take(FriendsListModel friends)
    {
        friends.RefereshFriends = friends.RefereshInvites = friends.RefereshRequests = true;
        (FriendsList, receiveData) = (friends, true);
    }
}

/// <summary>The conversations with friends.</summary>
public sealed class SChat : AnswerStore
{
    public FriendChat Chats = new();
}

/// <summary>The player's party and those of friends.</summary>
public sealed class STeamUp : AnswerStore
{
    public TeamUpModel Team = new();
    public List<TeamUpModel> FriendsTeams = [];
    public STeamUpChat STeamUpChat = new();
}

/// <summary>The party's chat.</summary>
public sealed class STeamUpChat
{
    public ChatMessage ChatMessage = new();
    public Dictionary<string, MetaDataModel> Members = [];
    public bool IsNew = true;

    public void Clear()
    {
        Members = [];
        ChatMessage.Messages.Clear();
        ChatMessage.Seen = 0;
        ChatMessage.LastMessageId = 0;
        IsNew = true;
    }
}

/// <summary>The player's clan, if any, and its chat.</summary>
public sealed class SClan : AnswerStore
{
    public ClanData? clan;
    public ChatMessage ClanMessages = new();
}
