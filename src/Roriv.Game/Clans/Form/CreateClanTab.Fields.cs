/*
 * Keeps the form's values and moves them between a clan's info, the controls and the data handed
 * to ClanManager. Name and description live in their input fields; location, trophies, type and
 * emblem live in class fields, and their setters also redraw the matching control. Show spreads a
 * ClanInfo over the form, and Entries gathers the form into a new ClanCreateData.
 */
using static Roriv.Game.Clans.ClanLook;

namespace Roriv.Game.Clans.Form;

// What the form holds. The controls always show it, so nothing of an earlier filling can linger in them.
public sealed partial class CreateClanTab
{
    private const int NoLocation = 0;

    private static readonly int membershipTypeLength = Enum.GetValues<MembershipType>().Length;

    /// <summary>The id behind each option of the list.</summary>
    private List<int> locationIdLookup = [];
    private int locationId, minimumRequiredTrophy;
    private MembershipType membershipType;
    /// <summary>
    /// Turns true once a random emblem has been drawn, so that later openings without a clan keep
    /// the emblem already chosen.
    /// </summary>
    private bool isFirstOpen;

    public int iconId { get; private set; }

    public int bannerId { get; private set; }

    public void SetIcon(int Id) => crest.SetIcon(iconId = Id);

    public void SetBanner(int Id) => crest.SetBanner(bannerId = Id);

    /// <summary>Empties it, but for the emblem.</summary>
    public void ResetPage() => Show(new ClanInfo());

    /// <summary>
    /// The player's own clan overwrites the form at each opening. Without one, typed text stays,
    /// and only the emblem is drawn, once.
    /// </summary>
    private void FillFields()
    {
        if (ClanManager.Clan is { Info: var info })
        {
            Show(info);
            SetIcon(info.IconId);
            SetBanner(info.BannerId);
        }
        else if (!isFirstOpen)
        {
            // The draw is used directly as an id, which works because both catalogues number their
            // entries from 0 without gaps.
            SetIcon(Chance.Range(0, VisualDataMenu.Instance.ClanIconData.Icons.Count));
            SetBanner(Chance.Range(0, VisualDataMenu.Instance.ClanBannerData.Banners.Count));
            isFirstOpen = true;
        }
    }

    private void Show(ClanInfo info)
    {
        (nameInput.Text, descriptionInput.Text) = (info.Name, info.Description);
        SetLocation(info.LocationId);
        SetRequiredScore(info.MinimumScoreRequired);
        SetMembershipType(info.MembershipStatus);
        UpdateRemainingCharactersCount(info.Description);
    }

    private ClanCreateData Entries() => new()
    {
        name = nameInput.Text,
        description = descriptionInput.Text,
        minimumRequiredTrophy = minimumRequiredTrophy,
        locationId = locationId,
        membershipType = $"{membershipType}",
        iconId = iconId,
        BannerId = bannerId,
    };

    /// <summary>The ids follow the Persian alphabet, so English sorts them anew.</summary>
    private void GetLocations()
    {
        var ids = Enumerable.Range(1, ClanLimits.Locations);
        if (Strings.Locale == Locale.English)
            ids = ids.OrderBy(id => $"{LocationName(id)}", StringComparer.Ordinal);
        locationIdLookup = [NoLocation, .. ids];
        locationDropDown.Options =
            locationIdLookup.ConvertAll(id => id == NoLocation ? ClanText("NoLocation") : LocationName(id));
        // The language decides the order, so the same id may now sit at another index and has to
        // be selected again.
        SetLocation(locationId);
    }

    private void SetLocation(int id)
    {
        locationId = id is >= 1 and <= ClanLimits.Locations ? id : NoLocation;
        locationDropDown.SetSilently(locationIdLookup.IndexOf(locationId));
    }

    private void StepRequiredScore(int steps) => SetRequiredScore(minimumRequiredTrophy + (steps * Config.RequiredScoreSteps));

    private void SetRequiredScore(int trophies)
    {
        minimumRequiredTrophy = Math.Clamp(trophies, 0, Config.MaxRequiredScore);
        requiredScoreText.Text = $"{minimumRequiredTrophy}";
        decreaseScoreButton.Interactable = minimumRequiredTrophy > 0;
        increaseScoreButton.Interactable = minimumRequiredTrophy < Config.MaxRequiredScore;
    }

    /// <summary>
    /// Adding the length keeps the sum from going below zero. With three types, one step back from
    /// 0 gives (0 - 1 + 3) % 3 = 2, the last. This needs enum values that run from 0 without gaps.
    /// </summary>
    private void StepMembershipType(int steps) =>
        SetMembershipType((MembershipType)(((int)membershipType + steps + membershipTypeLength) % membershipTypeLength));

    private void SetMembershipType(MembershipType type) => membershipTypeText.Phrase = NameOf(membershipType = type);

    private void UpdateRemainingCharactersCount(string description) => remainingCharacterText.Text =
        $"{Config.maxDescriptionCharacterLimit - description.Length}/{Config.maxDescriptionCharacterLimit}";
}
