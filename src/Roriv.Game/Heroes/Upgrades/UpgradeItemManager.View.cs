/*
 * Draws the row of item cards and, below it, the panel of the picked item. CreateItems rebuilds
 * both, while a click on a card needs only SetItemDataToPopUp. Both read State, so heroId and
 * pickedKey must already name an item of the hero.
 */
using Roriv.Game.Rewards;

namespace Roriv.Game.Heroes.Upgrades;

public sealed partial class UpgradeItemManager
{
    private readonly Node upgradeItemsContent = Row(gap: 26);
    private readonly Node details = Column(gap: 22).Wide(1260);
    private List<ItemCard> upgradeItemsList = [];

    protected override Node BuildView() =>
        Kit.PopUp(Strings.Entry("Upgrade", "ItemTitle"), onClose: Back, upgradeItemsContent, details).At(0, -24);

    /// <summary>
    /// Id 1 is the power and any other id below 3 the ultimate; from 3 on, the item's IsActive
    /// decides.
    /// </summary>
    private static Phrase KindOf(ItemModel item) =>
        Strings.Entry("UI", item.id == 1 ? "Power" : item.id < 3 ? "Ultimate" : item.IsActive ? "ActiveItem" : "PassiveItem");

    private void CreateItems(Hero hero)
    {
        upgradeItemsList = upgradeItemsContent.Refill(hero.items.Keys, key => new ItemCard(key, OnUpgradeItemClick));
        upgradeItemsList.ForEach(card => card.SetData(heroId, KindOf(hero.items[card.itemKey])));
        // An unknown key would fail here; ShowPage turns such a key away before it draws.
        SetItemDataToPopUp(hero.items[pickedKey]);
    }

    private void SetItemDataToPopUp(ItemModel item)
    {
        // Taken once, so that the panel, the gains and the footer describe the same moment. A
        // locked item comes with level 1, so its properties read as at that level, and only the
        // grey picture, the paler text and the footer tell that it is locked.
        var state = State;
        var hasLevelUp = state.state == ItemState.LevelUp;
        upgradeItemsList.ForEach(card => card.selected = card.itemKey == pickedKey);
        details.DestroyChildren();
        details.Holding(
            Row(gap: 28,
                RewardLook.OfItem(heroId, pickedKey).View(200).Set(picture => picture.Grey = state.IsUnlocked ? 0 : 0.85f),
                Column(gap: 10,
                    Row(gap: 14,
                        Kit.StarBadge(Kit.Title($"{state.level}", 34), state.LevelColor, 76),
                        Kit.Title(item.Name.Text, 44).WideBetween(0, 390)),
                    Kit.Paragraph(item.Description.Text, 29).AlignedTo(TextAlign.Start)
                        .Tinted(state.IsUnlocked ? Palette.Cream : Palette.Lilac))
                    .Aligned(Align.Start).FillWidth(),
                Column(gap: 10, item.Properties.Where(property => property.type != ItemPropertyType.None)
                    .Select(property => new HeroUpgradeItemPropertyPrefab(item.Rarity, state.level, property, hasLevelUp)))
                    .Wide(520))
                .Aligned(Align.Start).FillWidth().Tall(280),
            Footer(state, state.state == ItemState.HeroLocked
                ? Strings.Entry("Upgrade", "Hero Is Locked")
                : ItemCard.UnlockText(pickedKey)));
        // Sent after each rebuild of the panel, also with false, so that listeners learn when the
        // picked item has no level-up.
        EventManager.Instance.SendGlobalEvent("UpgradeItemHasLevelUp", hasLevelUp);
    }
}
