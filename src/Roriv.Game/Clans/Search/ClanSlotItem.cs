/*
 * Draws one clan as a pressable row of crest, name, description, terms, headcount and score, taken
 * from the list model it is made with. A click asks ClanManager for the clan by id, and a
 * successful answer opens the details page with it. The search tab uses these rows both for
 * suggestions and for a clan found by id.
 */
using Roriv.Game.Clans.Detail;
using Roriv.Game.Clans.Emblems;
using static Roriv.Game.Clans.ClanLook;

namespace Roriv.Game.Clans.Search;

/// <summary>A clan in a list. A click fetches it and opens its details.</summary>
public sealed class ClanSlotItem(ClanOveralDataModel model) : Component
{
    private readonly ClanCrest crest = new(116);

    public void OnClick()
    {
        AudioManager.Sfx("SFX_Correct_Button");
        // The list model is only a summary, while the details page is given the ClanData that this
        // request brings.
        ClanManager.Instance.GetClanByID(model.Id, this, OnGetClanDataComplete);
    }

    /// <summary>
    /// The crest is filled once, so a later change to the model's emblem does not reach the row.
    /// </summary>
    protected override void OnCreated() => crest.Show(model.Info);

    protected override Node Build()
    {
        var info = model.Info;
        var clanName = Kit.Title(info.Name, 38).Verbatim().WideBetween(0, 480).Tall(50);
        var clanBio = Kit.Caption(info.Description, 24).Verbatim().Set(label => label.Wraps = true);
        var headcount = $"{model.MemberCount}/{ClanManager.ClanGeneralSetting.MaxClanMember}";
        return Kit.Pressable(
            Row(gap: 20,
                    crest,
                    Column(gap: 0, clanName, clanBio.AlignedTo(TextAlign.Start).Tall(64).FillWidth())
                        .Aligned(Align.Start).FillWidth(),
                    Column(gap: 8, Terms(info), Kit.Caption(LocationName(info.LocationId), 24).Sized(300, 34)).Wide(300),
                    Figure("friends", Kit.Title(headcount, 32), 190),
                    Figure("trophy", Kit.Title($"{model.Score}", 32), 210))
                .Padded(24, 0).Tall(140).FillWidth().With(Kit.Card()).Named($"Clan {model.Id}"),
            OnClick);
    }

    /// <summary>
    /// A status other than open or request takes the last tone. The trophy amount appears only for
    /// a minimum above 0; otherwise null stands in its place.
    /// </summary>
    private static Node Terms(ClanInfo info)
    {
        var tone = info.MembershipStatus switch
        {
            MembershipType.open => Palette.Pistachio,
            MembershipType.request => Palette.Saffron,
            _ => Palette.Pomegranate,
        };
        return Kit.Pill(46,
            Kit.Text(NameOf(info.MembershipStatus), 26).Tinted(tone.Light),
            info.MinimumScoreRequired > 0 ? new Amount(Kit.IconPicture("trophy"), $"{info.MinimumScoreRequired}", 34) : null);
    }

    private static void OnGetClanDataComplete(Result result, ClanData? clan)
    {
        if (result == Result.Success)
            PageManager.Instance.ShowPageByName(OtherClanDetailPage.PageName, saveLast: true, clan);
    }
}
