using Roriv.Game.StartUp;

namespace Roriv.Game.Battle;

/// <summary>Asks for another player's public id and goes to watch that player's battle.</summary>
public sealed class MonitoringPanel : PopUpPage
{
    private readonly InputField input = Kit.InputField(Strings.Entry("UI", "SpectateId"), characterLimit: 32);

    public override void SetPageEvents() =>
        this.Listen(SocketIOController.Instance, socket => ref socket.GetPlayerMatchDataComplete, OnGetPlayerMatchDataComplete);

    public override void ShowPage(object? data) => input.Focus();

    public override void Back() => BackWithSound();

    public void Confirm() => SocketIOController.Instance.GetPlayerMatchData(input.Text.Trim());

    protected override Node BuildView()
    {
        input.Submitted += _ => Confirm();
        return Kit.PopUp(Strings.Entry("UI", "SpectateTitle"), Back,
            Kit.Emblem(Kit.Image(Picture.Load("menu/match/eye"), 140)),
            Kit.Paragraph(Strings.Entry("UI", "SpectateHint"), 30).Wide(640),
            input.Wide(520).Named("PublicId"),
            Kit.Answer(Strings.Entry("UI", "SpectateStart"), Confirm).Named("Watch"));
    }

    private void OnGetPlayerMatchDataComplete(Models.MatchMake record)
    {
        // A second press brings a second answer.
        if (SplashScreen.Instance.state)
            return;
        Data.Instance.SBattleData.matchMake = record;
        SplashScreen.Instance.Show();

        // On the cover, because the back key may close this page meanwhile.
        SplashScreen.Instance.After(1, () => Stage.Load("Battle"));
    }
}
