/*
 * Turns the server's JSON for clans into models: a clan with its members and join requests, its
 * chat, its roles, the prizes and the ranking. The public methods are the entry points and share
 * the private readers, such as GetClanInfo for the details and JoinRequest for both the clan and
 * its chat. An unknown membership or prize throws instead of giving a half-right model. Previous
 * winners are read row by row through Readable, so a bad one there doesn't cost the leaderboard.
 */
namespace Roriv.Game.Messages;

/// <summary>Clans, their chat, their roles and their leaderboard.</summary>
internal static class ClanFormats
{
    public static ClanData GetClanData(this Json json) => new()
    {
        ID = json["Id"].String,
        OwnerID = json["Owner"].String,
        ClanTotalScore = json["Score"].Number,
        Members = [.. json["Members"].Members.Select(Member)],
        JoinRequests = [.. json.OptionalMembers("JoinRequests").Select(JoinRequest)],
        Info = GetClanInfo(json["Info"]),
    };

    /// <summary>The clan's chat, oldest first, with the open join requests among the messages.</summary>
    public static ChatMessage GetClanMessages(this Json json)
    {
        var messages = json["Messages"].Members.Select(Message);
        // A join request becomes an event message whose sender is the applicant. It gets no
        // MessageId here, so don't look it up by that id.
        var requests = json["JoinRequests"].Members.Select(JoinRequest).Select(request => new MessageData
        {
            Type = MessageType.Event,
            Content = "joinRequest",
            Date = request.RequestDate,
            Sender = new(request.Id, request.MetaData),
        });
        // OrderBy is stable, so on equal dates messages stay ahead of requests. LastMessageId is
        // the server's figure, not worked out from the list.
        return new()
        {
            Messages = [.. messages.Concat(requests).OrderBy(message => message.Date)],
            LastMessageId = json["LastMessageId"].Number,
        };
    }

    public static Role Role(Json json)
    {
        var role = new Role { RoleId = json.IntKey };
        foreach (var permission in json.Items)
            ParseRolePermission(role, permission.String);
        return role;
    }

    public static ClanLeaderBoardRewards PrizeBand(Json json)
    {
        var ranges = json["Rewards"].Items.Select(PrizeRange).ToList();
        // The total is places times prizes, with both ends of a range included: places 1 to 3 with
        // prizes worth 100 and 50 give 3 * 150 = 450.
        return new()
        {
            StartPlace = json["StartRank"].Int,
            EndPlace = json["EndRank"].Int,
            clanRewards = ranges,
            TotalAmount = ranges.Sum(range =>
                (range.EndPlace - range.StartPlace + 1) * range.Rewards.Sum(reward => reward.GetValue())),
        };
    }

    public static ClanOveralDataModel Suggestion(Json json)
    {
        var clan = Row(json);
        clan.MemberCount = json["MembersCount"].Number;
        return clan;
    }

    public static ClanLeaderBoardDataModel Leaderboard(Json json) => new()
    {
        TopNodes = [.. json["Leaderboard"].Items.Select(Row)],
        PlayerClanRank = json["ClanRank"].Number,
        EndDate = json["RemainingTime"].SecondsFromNow(),
        PrevTopClans = json.OptionalItems("PrevWinners").Readable(Winner),
    };

    private static ClanOveralDataModel Row(Json json) =>
        new() { Id = json["Id"].String, Score = json["Score"].Number, Info = GetClanInfo(json["Info"]) };

    /// <summary>
    /// A previous winner comes in a smaller form than Row reads: the name sits on the entry itself,
    /// and the score may be a number or text. The rest of Info stays at its defaults.
    /// </summary>
    private static ClanOveralDataModel Winner(Json json) =>
        new() { Id = json["Id"].String, Score = json["Score"].IntOrText, Info = new() { Name = json["Name"].String } };

    private static ClanInfo GetClanInfo(Json json) => new()
    {
        Description = TextFormats.DecodeStringFromBase64(json["Description"].String),
        MembershipStatus = Membership(json["MembershipType"]),
        MinimumScoreRequired = json["MinimumScoreRequired"].Number,
        Name = json["Name"].String,
        IconId = json["IconId"].Number,
        BannerId = json["BannerId"].Number,
        LocationId = json["LocationId"].Number,
        MembersLimit = json["MembersLimit"].Number,
    };

    private static MembershipType Membership(Json name) => name.String switch
    {
        "open" => MembershipType.open,
        "request" => MembershipType.request,
        "closed" => MembershipType.closed,
        _ => throw name.Malformed("a kind of membership"),
    };

    private static ClanMember Member(Json json) =>
        new()
        {
            Id = json.Key,
            RoleID = json["Role"].Number,
            Score = json["Score"].Number,
            MetaData = json["MetaData"].GetPlayerMetaData(),
        };

    private static JoinRequestData JoinRequest(Json json) =>
        new() { Id = json.Key, MetaData = json["MetaData"].GetPlayerMetaData(), RequestDate = json["Date"].Ago() };

    /// <summary>
    /// The type is read before the content because it decides whether the content is decoded.
    /// </summary>
    private static MessageData Message(Json json) => new()
    {
        MessageId = json.IntKey,
        Type = (MessageType)json["Type"].Number,
        Content = TextFormats.DecodeIfTyped((MessageType)json["Type"].Number, json["Content"].String),
        Sender = GetMessageActor(json["Sender"]),
        Target = GetMessageActor(json["Target"]),
        Date = json["Date"].Ago(),
    };

    /// <summary>
    /// The actor is null when there is no Id, so code that uses Sender or Target must check for it.
    /// </summary>
    private static MessageActor? GetMessageActor(Json json) =>
        json.Has("Id") ? new(json["Id"].String, json["MetaData"].GetPlayerMetaData()) : null;

    private static LeaderBoardRewards PrizeRange(Json json)
    {
        // A prize left out would make the band's total wrong.
        var range = json.Prizes<LeaderBoardRewards>();
        // Prizes may return fewer rewards than were listed: 2 read from 3 listed don't match, and
        // the exception ends the whole band.
        return range.Rewards.Count == json["Rewards"].Items.Count()
            ? range
            : throw json["Rewards"].Malformed("all of known kinds");
    }

    // Permissions read like "Edit", "Kick 1" and "ChangeRole 1 to 2".
    private static void ParseRolePermission(Role role, string permission)
    {
        // This method runs once for each string of a role, so |= is needed to keep what an earlier
        // string granted.
        role.Edit |= Grants("Edit");
        role.InvitePlayer |= Grants("InvitePlayer");
        role.AcceptJoinRequest |= Grants("AcceptJoinRequest");
        if (Grants("Kick "))
        {
            role.KickMembers = true;
            role.rolesAllowedToKick.Add(RoleAt(1));
        }

        if (Grants("ChangeRole"))
        {
            role.ChangeRole = true;
            role.ChangeRolePermission.Add(new(RoleAt(1), RoleAt(3)));
        }

        bool Grants(string word) => permission.StartsWith(word, StringComparison.Ordinal);

        // Splitting "ChangeRole 1 to 2" on spaces gives ChangeRole, 1, to, 2, hence words 1 and 3
        // above. A string cut short, or a word that isn't a number, throws.
        int RoleAt(int word) => int.Parse(permission.Split(' ')[word]);
    }
}
