using Roriv.Game.Battle;
using Roriv.Game.Clans.TeamUp.Chat;
using Roriv.Game.Lobby;
using Roriv.Game.Lobby.Buttons;
using Roriv.Game.Social;

namespace Roriv.Game.Clans.TeamUp;

internal sealed partial class TeammatePlace
{
    private const float FeetY = -115;

    private readonly Node heroParent = Group().At(0, FeetY).Set(parent => parent.Scale = new(-outward, 1));
    private readonly Node loading = Kit.Spinner().At(0, 20);
    private readonly Label name = Kit.Text("", 28).Verbatim().AlignedTo(TextAlign.Start);
    private readonly Box nameGround = new(Palette.Dusk, Box.Round) { Edge = Palette.Edge, EdgeWidth = 3 };
    private readonly HeroPowerController heroPower = new(44);
    private readonly Node readyMark = Kit.Icon("check", 34).Named("ReadyMark");
    private readonly Label statusText = Kit.Title("", 26);
    private readonly Box statusGround = new(Palette.Slate, Box.Round) { Edge = Palette.Night, EdgeWidth = 3 };
    private readonly TeamUpHeroDialogePopup heroDialogue = new();
    private readonly HeroPortrait joiningPortrait = new(104);
    private readonly Label joiningName = Kit.Title("", 30).Verbatim();
    private readonly Label joiningMark = Kit.Text("", 24).Tinted(Palette.Saffron.Light);
    private readonly Label friendCount = Kit.Text("", 20).Tinted(Palette.Pistachio.Light);
    private Node teammate = null!, status = null!, joining = null!, joiningKick = null!, add = null!, onlineFriend = null!;

    protected override Node Build() => Group(
        teammate = BuildTeammate().Named($"Teammate{side}").Hidden(),
        joining = BuildPending().Named($"Joining{side}").Hidden(),
        add = TeamUpButtonUI.AddTeammate($"AddTeammate{side}", () => Utility.Instance.GetUIManager()?.TeamUp())
            .At(outward * 45, -120).Hidden()
            .Holding(onlineFriend = Kit.Pill(32, friendCount).Pin(Anchor.Top, 0, -36))).At(outward * 455, 0);

    private Node BuildTeammate() => Group(
        new Image(Picture.Load("menu/party-stage")).Sized(300, 124).At(0, FeetY - 20),
        heroParent,
        loading,
        Group().Sized(190, 280).At(outward * 15, 25).With(new Button(ShowBoxPopUp)).Named("Hero"),
        status = Row(gap: 8, readyMark, statusText).Padded(18, 0).Tall(46).With(statusGround).At(0, FeetY - 38).Named("Status"),
        Row(gap: 6, name.FillWidth(), heroPower).Padded(22, 0, 6, 0).Sized(280, 56).With(nameGround).At(0, FeetY - 94),
        heroDialogue.At(outward * -30, 175));

    private Node BuildPending() => Column(gap: 8,
            joiningPortrait,
            joiningName.Tall(42).FillWidth(),
            Row(gap: 8, Kit.Spinner(26), joiningMark),
            joiningKick = Kit.IconButton("close", () => Teammates.AskToRemove(member.User), 56, Palette.Pomegranate)
                .Pin(Anchor.TopRight, -14, -14).Named("Kick"))
        .Padded(16, 20).Wide(250).With(Kit.PanelGround());

    private void ShowBoxPopUp() => Teammates.ShowActions(member, Party.Team.Leader, nameGround.Node);
}
