using Roriv.Server.Accounts;
using Roriv.Server.Pass;
using Roriv.Server.Profiles;
using Roriv.Server.Requests;
using Roriv.Server.Storage;

namespace Roriv.Server.Community;

/// <summary>A player or a resident, as others see him. It lasts as long as the transaction in which it was asked for.</summary>
internal sealed class Person(People people, Store store, Player account, Resident? resident)
{
    public Store Store => store;
    public Player Account => account;

    /// <summary>Null for a real player.</summary>
    public Resident? Resident => resident;

    public string Id => account.Id;
    public int Trophies => account.Trophies;
    public int HeroId => account.SelectedHero;
    public PlayerCard Card => people.CardOf(this);
    public Presence Presence => people.PresenceOf(this);
}

/// <summary>The one way to ask about somebody, be it a player or a resident.</summary>
internal sealed class People(Residents residents, Presences presences)
{
    /// <summary>Lets a feature add its tags to every card that is made.</summary>
    public event Action<Person, Dictionary<string, string>>? Tagging;

    public Func<Person, ClanTag?> ClanTagOf { get; set; } = _ => null;

    public Person Get(Store store, string id) => Find(store, id) ?? throw new KeyNotFoundException($"There is nobody {id}.");

    public Person? Find(Store store, string id) => Either(store, residents.Find(id), () => store.Look(id));

    public Person? FindByPublicId(Store store, string publicId) =>
        Either(store, residents.FindByPublicId(publicId), () => store.FindByPublicId(publicId));

    /// <summary>By a public id as somebody typed it: with blanks around it, in capitals or in Persian digits.</summary>
    public Person? FindByTypedId(Store store, string typed) =>
        FindByPublicId(store, Digits.ToLatin(typed.Trim().ToLowerInvariant()));

    public Presence PresenceOf(Person person) => presences.Of(person);

    public PlayerCard CardOf(Person person)
    {
        var account = person.Account;
        Dictionary<string, string> tags = new()
        {
            ["Avatar"] = account.Profile.Avatars.Chosen[0].ToString(),
            ["Banner"] = account.Profile.Banners.Chosen[0].ToString(),
        };
        if (account.Pass.Subscription != Subscription.Free)
            tags["BattlePass"] = account.Pass.Subscription == Subscription.Premium ? "0" : "1";

        Tagging?.Invoke(person, tags);
        return new PlayerCard(account.Name, account.PublicId, tags, ClanTagOf(person));
    }

    private Person? Either(Store store, Resident? resident, Func<Player?> findPlayer) =>
        (resident?.Account ?? findPlayer()) is { } account ? new Person(this, store, account, resident) : null;
}
