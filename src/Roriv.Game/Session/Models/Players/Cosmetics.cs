namespace Roriv.Game.Session.Models;

/// <summary>What the server says of an avatar or a banner.</summary>
public abstract class CosmeticDataModel
{
    public int ID;
    public string Name = "";
    public bool IsActive;
    public bool IsSalable;
}

/// <summary>An avatar of the catalogue.</summary>
public sealed class AvatarDatalModel : CosmeticDataModel;

/// <summary>A banner of the catalogue.</summary>
public sealed class BannerDataModel : CosmeticDataModel;

/// <summary>What the server says of an emoji or a spray.</summary>
public abstract class DeckItem
{
    public int id;
    public string name = "";
    public DateTime releaseDate;
}

/// <summary>An emoji of the catalogue.</summary>
public sealed class Emoji : DeckItem;

/// <summary>A spray of the catalogue.</summary>
public sealed class Spray : DeckItem;

/// <summary>A deck of emojis or sprays after a change.</summary>
public class ChangeEmojiAndSprayDeckModel
{
    public string status = "";
    public string deckType = "";
    public int deckIndex;
    public List<int> deck = [];
}

/// <summary>A deck after a purchase, with the owned ids where the answer lists them and the new totals.</summary>
public sealed class BuyEmojiAndSprayModel : ChangeEmojiAndSprayDeckModel
{
    public List<int>? emojis;
    public List<int>? sprays;
    public int Gem;
    public int Gold;
    public int RewardToken;
    public int? Cash;
}
