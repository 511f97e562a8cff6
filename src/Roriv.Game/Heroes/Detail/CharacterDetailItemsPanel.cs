/*
 * Lays out one card for each of a hero's items and plays the unlocking of those newly gained.
 * InitItems must run first, as the other calls only search the cards it made. OpenNewItems starts
 * a tween on each matching card, and the panel then answers whether one still runs and can end
 * them all early.
 */
using Roriv.Game.Heroes.Upgrades;
using Roriv.Game.Rewards;

namespace Roriv.Game.Heroes.Detail;

/// <summary>The shown hero's items. A click on one, locked or not, opens its pop-up.</summary>
public sealed class CharacterDetailItemsPanel : Component
{
    private readonly Node cards = Column(gap: 26);
    private List<CharacterDetailItemController> allOfItemsController = [];

    public bool IsOpeningItem => allOfItemsController.Exists(card => card.IsOpening);

    public void InitItems(Hero hero)
    {
        // The list is replaced with each hero, so opening and skipping concern only the cards now
        // shown.
        allOfItemsController = [.. hero.items.Keys.Select(key => new CharacterDetailItemController(hero, key))];
        // Two cards share a row; five items give rows of two, two and one.
        cards.Refill(allOfItemsController.Chunk(2), pair => Row(gap: 26, pair));
        allOfItemsController.ForEach(card => card.SetData());
    }

    /// <summary>Those cards lose their padlocks; <paramref name="onEnd"/> runs as each is done.</summary>
    public void OpenNewItems(List<string> keys, Action onEnd) =>
        allOfItemsController.FindAll(card => keys.Contains(card.itemKey)).ForEach(card => card.PlayOpenItemAnimation(onEnd));

    public void SkipOpenNewItemAnimation() => allOfItemsController.ForEach(card => card.SkipOpenItemAnimation());

    protected override Node Build() => Column(gap: 22, Kit.Heading(Strings.Entry("Heroes", "Items")), cards).Wide(460);
}

/// <summary>One card of the panel.</summary>
public sealed class CharacterDetailItemController(Hero hero, string itemKey) : ItemCard(itemKey, key => OnClick(hero, key))
{
    private Tween? opening;

    public bool IsOpening => opening is { IsAlive: true };

    public void SetData() => SetData(hero.id, hero.items[itemKey].Name.Text);

    public void PlayOpenItemAnimation(Action onEnd)
    {
        AudioManager.Sfx("SFX_Fading_Bubble_Background");
        // A card without a padlock gets an empty node, so that the scale and the punch below have
        // a target.
        var padlock = Padlock ?? Node.Add(new Node());
        // Joined tweens run side by side, so the burst comes after 0.4 + 0.3 + 0.6 = 1.3 seconds
        // and the end at 2.1.
        opening = Tween.Sequence()
            .Wait(0.4f)
            .Append(this.ScaleTo(1.2f, 0.3f)).Join(padlock.ScaleTo(1.6f, 0.3f))
            .Append(padlock.PunchPosition(new(10, 0), 0.6f, vibrato: 24))
            .Call(Burst)
            .Wait(0.5f)
            .Append(this.ScaleTo(1, 0.3f).Eased(Ease.OutBack))
            .For(Node)
            .OnComplete(() =>
            {
                // Cleared before the callback, which would otherwise still find this card opening.
                opening = null;
                SetData();
                onEnd();
            });
    }

    public void SkipOpenItemAnimation() => opening?.Complete();

    private static void OnClick(Hero hero, string key)
    {
        AudioManager.Sfx("SFX_Correct_Button");
        PageManager.Instance.ShowPageByName(UpgradeItemManager.PageName, saveLast: true, new UpgradeItemData(hero.id, key));
    }

    private void Burst()
    {
        // Refills the card under cover of the burst instead of waiting for the end of the
        // sequence.
        SetData();
        Node.Add(Sparkle.Burst(RewardLook.OfItem(hero.id, itemKey).Color, 30).Scaled(0.6f));
    }
}
