using Roriv.Game.Clans.Emblems;

namespace Roriv.Game.Battle;

public sealed partial class GameResultPlayerStat
{
    private const float ButtonHeight = 54;

    /// <summary>From any higher, a speech bubble would reach the outcome's ribbon.</summary>
    private const float SpeechY = 198;

    private readonly Label playerName = Kit.Title("", 30).Verbatim().Named("PlayerName");
    private readonly Label friendState = Kit.Text("", 22).WideBetween(0, 130);
    private readonly PlayerClanDataSet playerClanDataSet = new();
    private readonly HeroPowerController heroPowerController = new(height: 40);
    private readonly GameResultChatButtonUI chatButton = new();
    private readonly GameResultHeroDialogePopup dialoguePopup = new();
    private Node? rankObject;
    private Node addFriend = null!;
    private Node invitedFriend = null!;
    private Node block = null!;

    private float HeadY => seat.IsCentre ? 244 : 208;

    protected override Node Build()
    {
        playerName.Text = player.playerMetaData.Name;
        playerName.Color = seat.Pid == summary.MyPid ? Palette.Saffron.Light : Palette.Cream;
        var ground = Kit.PanelGround();
        (ground.Edge, ground.EdgeWidth, ground.Radius) = (summary.ToneOf(seat.Pid), 4, 22);
        var card = Column(gap: 6,
            Column(gap: 0, playerName.Tall(44).FillWidth(), playerClanDataSet).Tall(74).FillWidth(),
            Row(gap: 6,
                Count("battle/hud/mode-killpoint", statistics?.killCount),
                Count("menu/match/ghost", statistics?.deathCount),
                heroPowerController).FillWidth(),
            Actions()).Padded(12).Wide(284).With(ground);
        var honours = Column(gap: -2,
            summary.IsMvp(seat.Pid) ? Kit.Image(Picture.Load("menu/match/crown"), 54) : null,
            Row(gap: 8,
                rankObject = summary.Mode.playerRankStateInResult && statistics is not null ? Rank(statistics.place) : null,
                summary.IsMvp(seat.Pid) ? Honour(Strings.Entry("FinishPanel", "Mvp"), Palette.Saffron).Named("Mvp") : null));
        dialoguePopup.Covered = honours;
        return Group(
            card.Pivoted(Anchor.Top).At(0, -136),
            honours.Pivoted(Anchor.Bottom).At(0, HeadY),
            dialoguePopup.At(0, SpeechY)).Faded(0);
    }

    private static Node Count(string picture, int? count) =>
        Row(gap: 2, Kit.Image(Picture.Load(picture), 32), Kit.Title($"{count}", 26).Wide(34))
            .Tall(48).FillWidth().With(Kit.Well(14));

    private Node Actions() => Row(gap: 10,
        chatButton.Tall(ButtonHeight).FillWidth(),
        addFriend = new KitButton(Palette.Iris, AddFriend,
                Row(gap: 8, Kit.Icon("friends", 34), Kit.Title(Strings.Entry("FinishPanel", "AddFriend"), 24)))
            .Tall(ButtonHeight).FillWidth().Named("AddFriend"),
        invitedFriend = Row(gap: 8, Kit.Icon("check", 30), friendState).Tall(ButtonHeight).FillWidth().With(Kit.Well(14)),
        block = new KitButton(Palette.Iris, Report, Kit.Image(Picture.Load("menu/match/flag"), 32))
            .Sized(60, ButtonHeight).Named("Report"))
        .Tall(ButtonHeight + 8).FillWidth();

    private static Node Rank(int place)
    {
        var tone = place switch { 1 => Palette.Saffron, 2 or 3 => Palette.Turquoise, _ => Palette.Iris };
        return Honour(Strings.Find("UI", $"Rank{place}") ?? $"{place}", tone).Faded(0).Named("Rank");
    }

    private static Node Honour(Phrase text, Tone tone) =>
        Row(gap: 0, Kit.Title(text, 30).At(0, Slab.Lip / 2)).Padded(22, 0).Tall(58).WideBetween(110, 260).With(new Slab(tone));
}
