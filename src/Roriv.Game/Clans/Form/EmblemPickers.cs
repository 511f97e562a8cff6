/*
 * Lets the player choose an icon or a banner for the clan form. ShowPage receives the form as its
 * data and fills a grid with cells for the catalogue's ids; a tap writes the id onto the form and
 * closes the popup. The base class does the filling and closing, while the two subclasses supply
 * the catalogue, the cell and the form's value to read and set.
 */
using Roriv.Game.Clans.Emblems;
using Roriv.Game.Shop;
using static Roriv.Game.Clans.ClanLook;

namespace Roriv.Game.Clans.Form;

/// <summary>Chooses a half of the emblem on the form that it is opened with.</summary>
public abstract class EmblemPicker<TCell> : PopUpPage
    where TCell : ClanEmblemItem<TCell>
{
    private readonly Node Container = Grid(columns: 4, gap: 24);

    protected abstract Phrase Title { get; }

    protected abstract IEnumerable<int> Catalogue { get; }

    /// <summary>The plain one comes first, and then the newest.</summary>
    public override void ShowPage(object? data)
    {
        if (data is not CreateClanTab form)
            return;

        // Catalogue ids 0, 1, 2, 3 are laid out as 0, 3, 2, 1. Skip(1) drops the catalogue's first
        // entry, since id 0 is put in front by hand.
        Container.Refill([0, .. Catalogue.Skip(1).Reverse()], (int id) => NewCell().Sized(190).Named($"Emblem {id}").Set(cell =>
            cell.Initialize(id, _ =>
            {
                Choose(form, id);
                // The base version is called so that a choice closes the popup without going
                // through BackWithSound.
                base.Back();
            }, isSelected: id == ChosenOn(form))));
    }

    public override void Back() => BackWithSound();

    public void OpenShop() => PageManager.Instance.ShowPageByName(
        ShopManager.PageName, data: new OpenShopData { fixOnTargetState = true, fixOnTargetType = "Chest" });

    protected abstract TCell NewCell();

    protected abstract int ChosenOn(CreateClanTab form);

    protected abstract void Choose(CreateClanTab form, int id);

    protected override Node BuildView() => Kit.PopUp(Title, onClose: Back,
        Container, Kit.Button(Palette.Iris, OpenShop, 72, Kit.Icon("shop", 48), Kit.Title(ClanText("Shop"), 28)).Named("ToShop"));
}

public sealed class ClanIconSelectPopup : EmblemPicker<ClanIconItem>
{
    protected override Phrase Title => ClanText("Icon");

    protected override IEnumerable<int> Catalogue => VisualDataMenu.Instance.ClanIconData.Icons.Select(icon => icon.ID);

    /// <summary>
    /// The cell keeps its default of not being locked, so the icons offered here take taps.
    /// </summary>
    protected override ClanIconItem NewCell() => new();

    protected override int ChosenOn(CreateClanTab form) => form.iconId;

    protected override void Choose(CreateClanTab form, int id) => form.SetIcon(id);
}

public sealed class ClanBannerSelectPopup : EmblemPicker<ClanBannerItem>
{
    protected override Phrase Title => ClanText("Banner");

    protected override IEnumerable<int> Catalogue => VisualDataMenu.Instance.ClanBannerData.Banners.Select(banner => banner.ID);

    protected override ClanBannerItem NewCell() => new();

    protected override int ChosenOn(CreateClanTab form) => form.bannerId;

    protected override void Choose(CreateClanTab form, int id) => form.SetBanner(id);
}
