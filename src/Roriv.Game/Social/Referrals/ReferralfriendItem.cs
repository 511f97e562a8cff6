using Roriv.Game.Social.Actions;
using static Roriv.Game.Session.Models.BoxPopUpItemTypes;

namespace Roriv.Game.Social.Referrals;

/// <summary>An invited player, and the credits that his trophies, his phone and his purchases have brought.</summary>
public sealed class ReferralfriendItem : Component
{
    private readonly ProgressBar trophyIncomeSlider = new(Palette.Saffron, 38);
    private readonly Label nameText = Kit.Title("", 32).Verbatim().WideBetween(0, 250);
    private readonly Label setTelIncomeText = Kit.Title("", 30), purchaseCommisionText = Kit.Title("", 30);
    private readonly Label totalIncomeText = Kit.Title("", 34).Tinted(Palette.Saffron.Light).WideBetween(0, 110).Named("Income");
    private readonly Node avatar = Group();
    private UserData user = new();

    public void Initial(ReferralInviteModel data, int maxTrophyIncome)
    {
        user = new() { playerId = data.PlayerId, name = data.MetaData.Name };
        nameText.ShowName(data.MetaData);
        avatar.DestroyChildren();
        Data.Instance.AvatarsData.InstantiateAvatar(data.MetaData.GetAvatarId(), avatar);
        trophyIncomeSlider.Value = maxTrophyIncome > 0 ? (float)data.TrophyIncome / maxTrophyIncome : 0;
        trophyIncomeSlider.Label.Text = $"{data.TrophyIncome}/{maxTrophyIncome}";
        setTelIncomeText.Text = Utility.Instance.GroupDigits(data.TelIncome);
        purchaseCommisionText.Text = Utility.Instance.GroupDigits(data.PurchaseCommision);
        totalIncomeText.Text = Utility.Instance.GroupDigits(data.TrophyIncome + data.TelIncome + data.PurchaseCommision);
    }

    public void ShowBoxPopUp()
    {
        AudioManager.Sfx("SFX_Correct_Button");
        var actions = PlayerActions.Of(Profile, PlayerActions.IsFriend(user.playerId) ? Message : Add, Report);
        BoxPopUpManager.Instance.ShowBoxPopUp(user, Node, actions, PlayerActions.NameReport(user));
    }

    protected override Node Build() => Kit.ListRow(
            Kit.Frame(Palette.Iris, avatar, 88),
            nameText,
            Spacer(),
            Cell("Trophies", trophyIncomeSlider.Wide(240), 260),
            Cell("Phone", setTelIncomeText, 140),
            Cell("Purchases", purchaseCommisionText, 160),
            Row(gap: 0, Kit.Icon("cash", 48), Spacer(), totalIncomeText).Padded(14, 0).Sized(190, 68).With(Kit.Well()))
        .Tall(116).With(new Button(ShowBoxPopUp)).Named("Invitee");

    private static Node Cell(string key, IElement value, float width) =>
        Column(gap: 2, Kit.Caption(Strings.Entry("Referral", key), 22), value.Tall(38)).Wide(width);
}
