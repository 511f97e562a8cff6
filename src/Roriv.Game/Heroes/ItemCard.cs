using Roriv.Game.Rewards;

namespace Roriv.Game.Heroes;

/// <summary>One item of a hero: its picture, its level and the cards towards the next, or what it takes to unlock it.</summary>
public class ItemCard(string itemKey, Action<string> onClick) : Component
{
    private static readonly Gradient UsualGround = new(Palette.Violet, Palette.Violet.Darker(0.14f));

    private static readonly Gradient TopGround =
        new(Color.Lerp(Palette.Violet, Palette.Saffron.Dark, 0.7f), Palette.Violet.Darker(0.14f));

    private readonly Box ground = Kit.Card(radius: 26);
    private readonly Node face = Column(gap: 4).Fill(10, 14, 10, 10);

    public string itemKey { get; } = itemKey;

    /// <summary>The picked card of a row has a bright edge.</summary>
    public bool selected
    {
        get;
        set => (field, ground.Edge, ground.EdgeWidth) = (value, value ? Palette.Cream : Palette.Night, value ? 7 : 4);
    }

    protected Node? Padlock { get; private set; }

    /// <summary>The two weapons are there from the first level; the other keys are the levels that unlock them.</summary>
    public static Phrase UnlockText(string key) =>
        new(() => $"{Strings.Get("UI", "Unlock Level")} {(int.TryParse(key, out var level) ? level : 1)}");

    public void SetData(int heroId, Phrase caption)
    {
        if (UiItemManager.Instance.CheckItemState(heroId, itemKey) is not { } state)
            return;
        var picture = RewardLook.OfItem(heroId, itemKey).View(112);
        picture.Grey = IsOpen(state) ? 0 : 0.85f;
        ground.Fill = state.state == ItemState.MaxLevel ? TopGround : UsualGround;
        Padlock = IsOpen(state) ? null : Kit.Icon("lock", 60).Pin(Anchor.TopLeft, -8, -10).Mirrored().Node;
        face.DestroyChildren();
        face.Holding(
            picture,
            Kit.Title(caption, 23).Tall(34),
            Progress(state),
            Padlock ?? Kit.StarBadge(Kit.Title($"{state.level}", 28), state.LevelColor, 60)
                .Pin(Anchor.TopLeft, -14, -18).Mirrored(),
            state.state == ItemState.LevelUp ? UpgradeArrow(54).Pin(Anchor.TopRight, -10, -14).Mirrored() : null);
    }

    /// <summary>The hopping arrow that says: there are cards enough.</summary>
    public static Node UpgradeArrow(float size)
    {
        var arrow = Kit.Icon("upgrade", size).Node;
        var hop = new Clip("Hop").Y(arrow, (0, 0), (0.35f, 10, Ease.OutQuad), (0.7f, 0, Ease.InQuad)).Looped();
        return Group(arrow).Sized(size).With(new Animator(hop) { Default = "Hop" });
    }

    protected override Node Build() =>
        Kit.Pressable(Group(face).With(ground).Sized(206, 214), () => onClick(itemKey)).Named($"Item {itemKey}");

    /// <summary>The weapons come with the hero, so they never look locked.</summary>
    private bool IsOpen(UiItemManagerModel state) => state.IsUnlocked || itemKey is "MainWeapon" or "UltimateWeapon";

    private IElement Progress(UiItemManagerModel state) => state.state switch
    {
        ItemState.MaxLevel => Kit.Title(Strings.Entry("Upgrade", "MaxLevel"), 24).Tinted(Palette.Saffron.Light).Tall(34),
        _ when IsOpen(state) => new ProgressBar(Palette.Sky, height: 34).FillWidth().Set(bar => state.ShowOn(bar)),
        _ => Kit.Caption(UnlockText(itemKey), 22).Tall(34),
    };
}
