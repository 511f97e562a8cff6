namespace Roriv.Game.Cosmetics.Decks;

/// <summary>The player's emojis or his sprays: all that differs between the two.</summary>
public sealed class Deck
{
    public const int Slots = 4;
    public const int Price = 450;

    private Deck(string type) => Type = type;

    public static Deck Emojis { get; } = new("Emoji");
    public static Deck Sprays { get; } = new("Spray");

    /// <summary>As the server spells it.</summary>
    public string Type { get; }

    /// <summary>What he owns, and what is released.</summary>
    public IEnumerable<int> Offered => Catalogue
        .Where(item => Owned.Contains(item.id) || item.releaseDate <= Clock.Now).Select(item => item.id);

    public List<int> Owned => this == Emojis ? Player.emojis : Player.sprays;

    public List<int> Chosen => this == Emojis ? Player.emojiDeck : Player.sprayDeck;

    private static Player Player => Data.Instance.SPlayerProfile.player;

    private IEnumerable<DeckItem> Catalogue => this == Emojis ? Data.Instance.SCaches.emojiData : Data.Instance.SCaches.sprayData;

    public Picture? IconOf(int id) =>
        this == Emojis ? VisualDataMenu.Instance.EmojiIcons.GetIcon(id) : VisualDataMenu.Instance.SprayIcons.GetIcon(id);

    public BaseRewardModel RewardOf(int id) => this == Emojis ? new EmojiRewardModel(new(id)) : new SprayRewardModel(new(id));

    /// <summary>What an answer leaves out stays as it was.</summary>
    public void Store(ChangeEmojiAndSprayDeckModel answer)
    {
        if (answer.deck.Count > 0)
            Replace(Chosen, answer.deck);
        if (answer is not BuyEmojiAndSprayModel purchase)
            return;

        Player.SetBalances(purchase.Gold, purchase.Gem, purchase.RewardToken, purchase.Cash);
        if ((this == Emojis ? purchase.emojis : purchase.sprays) is { } owned)
            Replace(Owned, owned);
    }

    private static void Replace(List<int> stored, List<int> ids)
    {
        stored.Clear();
        stored.AddRange(ids);
    }
}
