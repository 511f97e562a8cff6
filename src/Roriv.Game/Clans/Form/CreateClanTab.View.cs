/*
 * Builds the form, with the emblem and a live preview on one side and the entry fields on the
 * other. Input flows from the controls through Changed handlers and arrow callbacks into the
 * class's fields, and the setters write the accepted value back to the same controls. The buttons
 * exist only after BuildView has run, so code that switches them, such as ShowPage and
 * SetRequiredScore, depends on that.
 */
using Roriv.Game.Clans.Emblems;
using static Roriv.Game.Clans.ClanLook;

namespace Roriv.Game.Clans.Form;

public sealed partial class CreateClanTab
{
    private const float FieldHeight = 80, DescriptionHeight = 176, CaptionWidth = 270;

    /// <summary>
    /// SetIcon and SetBanner draw straight onto this crest, so a choice made in a picker shows here
    /// at once.
    /// </summary>
    private readonly ClanCrest crest = new(224);
    private readonly InputField nameInput = Kit.InputField(ClanText("NameHint"), characterLimit: 24, FieldHeight);
    private readonly InputField descriptionInput =
        Kit.TextArea(ClanText("DescriptionHint"), Config.maxDescriptionCharacterLimit, DescriptionHeight);
    private readonly KitDropDown locationDropDown = new() { Columns = 3 };
    private readonly Label requiredScoreText = Kit.Title("", 36), membershipTypeText = Kit.Title("", 36);
    private readonly Label remainingCharacterText = Kit.Caption("");
    private readonly Label freeCurrency = Kit.Title(ClanText("Free"), 36);
    private readonly Amount priceCurrency = new(null, "");
    private Button createButton = null!, EditButton = null!, increaseScoreButton = null!, decreaseScoreButton = null!;

    protected override Node BuildView() => Sides(540, EmblemCard(), Fields());

    /// <summary>
    /// The fixed width makes the controls of successive rows start at the same place.
    /// </summary>
    private static Label Caption(Phrase caption) => Kit.Title(caption, 32).AlignedTo(TextAlign.Start).Wide(CaptionWidth);

    private static Node Field(Phrase caption, IElement control) =>
        Row(gap: 16, Caption(caption), control).Tall(FieldHeight).FillWidth();

    /// <summary>
    /// The direction serves twice: as the step handed to the callback, -1 or 1, and as the turn of
    /// the chevron, -90 or 90.
    /// </summary>
    private static Button Arrow(string name, int direction, Action<int> step) =>
        new KitButton(Palette.Turquoise, () => step(direction), Kit.Image(Shapes.Chevron, 48).Turned(90 * direction))
            .Sized(104, FieldHeight).Named(name);

    private static Node Stepper(Button back, IElement value, Button on) =>
        Row(gap: 16, back, Row(gap: 0, value).Tall(FieldHeight).FillWidth().With(Kit.Well()), on).Unmirrored().FillWidth();

    /// <summary>The clan as its members will see it.</summary>
    private Node EmblemCard()
    {
        var (title, motto) = (Kit.Title("", 52).Verbatim().Tall(68).FillWidth(), Kit.Paragraph(MottoOf(new()), 28));
        nameInput.Changed += name => title.Text = name;
        // MottoOf takes a whole ClanInfo, so a throwaway one carries just the typed words.
        descriptionInput.Changed += words => motto.Phrase = MottoOf(new() { Description = words });
        return Column(gap: 16,
            crest.InSunset(), title, Motto(motto),
            Kit.SecondaryButton(ClanText("PickIcon"), () => Pick(nameof(ClanIconSelectPopup)), 84).Wide(480).Named("PickIcon"),
            Kit.SecondaryButton(ClanText("PickBanner"), () => Pick(nameof(ClanBannerSelectPopup)), 84).Wide(480)
                .Named("PickBanner"));
    }

    private Node Fields()
    {
        descriptionInput.Changed += UpdateRemainingCharactersCount;
        // The list reports an index, and locationIdLookup holds the id at that same index; index 0
        // is NoLocation. Only the field is set, as the control already shows the choice.
        locationDropDown.Changed += index => locationId = locationIdLookup[index];
        (decreaseScoreButton, increaseScoreButton) = (Arrow("Fewer", -1, StepRequiredScore), Arrow("More", 1, StepRequiredScore));
        // The pill holds both the amount and the word for free; SetPriceData lets one of them
        // show.
        var price = Kit.Pill(64, priceCurrency, freeCurrency);
        createButton = Kit.Button(Palette.Saffron, OnClickCreateButton, 104, Kit.Title(ClanText("FoundYes"), 42), price);
        EditButton = Kit.PrimaryButton(ClanText("Save"), OnClickEditButton, 104);
        return Kit.Panel(
            Field(ClanText("Name"), nameInput.FillWidth().Named("NameInput")),
            Field(ClanText("Location"), locationDropDown.Tall(FieldHeight).FillWidth().Named("Location")),
            Row(gap: 16,
                Column(gap: 4,
                    Caption(ClanText("Description")), remainingCharacterText.AlignedTo(TextAlign.Start).Wide(CaptionWidth)),
                descriptionInput.FillWidth().Named("DescriptionInput")).FillWidth(),
            Kit.Divider(),
            Field(ClanText("Type"), Stepper(
                Arrow("PreviousType", -1, StepMembershipType),
                membershipTypeText.Named("Type"),
                Arrow("NextType", 1, StepMembershipType))),
            Field(ClanText("RequiredScore"), Stepper(
                decreaseScoreButton,
                Row(gap: 10, Kit.Icon("trophy", 48), requiredScoreText.Named("Trophies")),
                increaseScoreButton)),
            Spacer(),
            createButton.Wide(520).Named("Found"),
            EditButton.Wide(520).Named("Save"));
    }

    /// <summary>
    /// The form passes itself as data, because the picker reads the current id from it and writes
    /// the new one back.
    /// </summary>
    private void Pick(string popUp)
    {
        AudioManager.Sfx("SFX_Click");
        PageManager.Instance.ShowPageByName(popUp, data: this);
    }

    /// <summary>
    /// Runs at each ShowPage, so whether the price is affordable is read afresh. The amount is
    /// filled even while hidden, and a missing cost counts as 0.
    /// </summary>
    private void SetPriceData(PurchasePrice price)
    {
        freeCurrency.SetActive(price.IsFree);
        priceCurrency.SetActive(!price.IsFree);
        priceCurrency.Show(price.Currency, price.Cost ?? 0, price.IsAffordable);
    }
}
