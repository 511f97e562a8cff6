/*
 * Checks how AccountChange carries a request to its answer when the line delays, doubles or loses
 * messages, or when the asking widget goes away. Start attaches a listener to the callback field
 * and notes in the events list whether an answer was stored, shown or unseen. Since the answer
 * carries no mark of its request, the tests rely on exact timing to tell whose answer was taken. A
 * delay holds in each direction, so a delay of one second puts the answer two seconds after the
 * request.
 */
namespace Roriv.Game.Tests.Messages;

/// <summary>The changes here check a bundle, whose answer does not say what it answers.</summary>
public sealed class AccountChangeTests : IDisposable
{
    private const string Request = "CheckShopBundle";

    private readonly Playtest game = Playtest.InLobby();
    private readonly Asker asker = Stage.Add(new Asker());
    private readonly List<string> events = [];

    public AccountChangeTests() => game.Wires.Answer(Request, """{"Status":"ok"}""");

    public enum Mishap { Doubled, Late, RequestLost, AnswerLost, Offline, AskerHidden, AskerGone }

    private int Sent => game.Wires.Sent(Request).Count;

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(Mishap.Doubled, "shown")]
    [InlineData(Mishap.Late, "shown")]
    [InlineData(Mishap.RequestLost, "shown")]
    [InlineData(Mishap.AnswerLost, "shown")]
    [InlineData(Mishap.Offline, "shown")]
    [InlineData(Mishap.AskerHidden, "unseen")]
    [InlineData(Mishap.AskerGone, "unseen")]
    public void An_answer_is_stored_once_and_shown_if_its_asker_is_there(Mishap mishap, string showing)
    {
        var isLost = mishap is Mishap.RequestLost or Mishap.AnswerLost;
        game.Wires.RequestCopies = mishap == Mishap.Doubled ? 2 : 1;
        // With one second each way and a repeat every half second, several copies are under way
        // before the first answer arrives.
        game.Wires.Delay = mishap == Mishap.Late ? 1 : 0.1f;
        game.Wires.Lose(mishap == Mishap.RequestLost ? Request : $"{Request}Complete", times: isLost ? 1 : 0);
        // The short wait makes the change start before the line is back.
        if (mishap == Mishap.Offline)
            HangUp(wait: 0.1f);

        Start("a", new(asker, Request, Send) { RepeatEvery = mishap == Mishap.Late ? 0.5f : null });
        asker.SetActive(mishap != Mishap.AskerHidden);
        if (mishap == Mishap.AskerGone)
            asker.Node.Destroy();
        game.Wait(5);
        // A change wrongly kept would be sent again on reconnecting and be stored twice.
        HangUp();

        Assert.Equal(["a stored", $"a {showing}"], events);
        Assert.False(AccountChange.IsUnderWay(Request));
    }

    [Fact]
    public void An_answer_is_not_shown_by_a_widget_of_a_pop_up_that_is_still_fading()
    {
        var popUp = game.Open(nameof(ExitGamePopUp)).Wait(0.5f).Find<ExitGamePopUp>(nameof(ExitGamePopUp));
        var widget = popUp.Root.Add(new Asker());
        Assert.True(widget.IsOnScreen());
        // The answer comes after about 0.1 seconds, while the pop-up fades and its nodes are still
        // active, so being active in the tree is not enough to count as shown.
        game.Wires.Delay = 0.05f;
        Start("a", new(widget, Request, Send));

        game.Press(Key.Escape).WaitUntil(() => events.Count > 0);

        Assert.True(widget.Node.ActiveInTree);
        Assert.Equal(["a stored", "a unseen"], events);
    }

    [Theory]
    [InlineData(WhenBusy.Refuse, "a stored, a shown")]
    [InlineData(WhenBusy.Queue, "a stored, a shown, b stored, b shown")]
    [InlineData(WhenBusy.Replace, "b stored, b shown")]
    public void One_of_a_kind_is_under_way_at_a_time(WhenBusy whenBusy, string expected)
    {
        game.Wires.Delay = 0.5f;
        Start("a", new(asker, Request, Send));
        // A queued b leaves after the answer to a at one second and is answered at two, within the
        // wait below.
        var isAccepted = Start("b", new(asker, Request, Send) { WhenBusy = whenBusy });
        game.Wait(3);

        Assert.Equal((expected, whenBusy != WhenBusy.Refuse), (string.Join(", ", events), isAccepted));
    }

    [Fact]
    public void The_answers_to_earlier_repeats_are_not_the_next_ones()
    {
        game.Wires.Delay = 1;
        Start("a", new(asker, Request, Send) { RepeatEvery = 0.5f });
        game.WaitUntil(() => events.Count > 0);

        Start("b", new(asker, Request, Send));
        // Repeats of a are answered at 2.5, 3 and 3.5 seconds, but b starts at 2 and is due at 4.
        // The checks at 3.9 and 4.3 enclose that moment.
        game.Wait(1.9f);
        Assert.DoesNotContain("b stored", events);
        game.Wait(0.4f);
        Assert.Contains("b stored", events);
    }

    [Fact]
    public void On_a_slow_line_the_answer_to_a_replaced_change_is_not_its_successor_s()
    {
        game.Wires.Delay = 1;
        Start("a", new(asker, Request, Send));
        game.Wait(0.4f);
        Start("b", new(asker, Request, Send) { WhenBusy = WhenBusy.Replace });

        // The time is now 2.25 seconds, between the answer to a at 2 and that to b at 2.4.
        game.Wait(1.85f);
        Assert.Empty(events);
        game.Wait(0.5f);
        Assert.Equal(["b stored", "b shown"], events);
    }

    [Fact]
    public void One_answer_ends_one_change_although_its_listener_sends_the_next()
    {
        game.Wires.Delay = 0.5f;
        var first = new AccountChange(asker, Request, Send);
        // Starting c inside the store step tests that the answer being handled is not also taken
        // by the change behind it; c has to queue after b.
        first.On(socket => ref socket.CheckShopBundleComplete,
            _ => first.Take(() => Start("c", new(asker, Request, Send) { WhenBusy = WhenBusy.Queue }))).Start();
        Start("b", new(asker, Request, Send) { WhenBusy = WhenBusy.Queue });

        game.Wait(1.5f);
        Assert.Empty(events);
        game.Wait(2);
        Assert.Equal(["b stored", "b shown", "c stored", "c shown"], events);
    }

    [Fact]
    public void A_change_is_held_back_from_the_answer_before_it()
    {
        Start("a", new(asker, Request, Send));
        game.WaitUntil(() => events.Count > 0);

        Assert.True(Start("b", new(asker, Request, Send) { HoldBack = 3 }));
        // The hold counts from the answer to a, so b is accepted at once but not yet sent.
        game.Wait(2.8f);
        Assert.Equal(1, Sent);
        game.Wait(0.5f);
        Assert.Contains("b stored", events);
    }

    [Theory]
    [InlineData(2f, true)]
    [InlineData(null, false)]
    public void A_change_that_may_not_go_on_fails_once_and_frees_its_kind(float? giveUpAfter, bool survives)
    {
        game.Wires.Lose($"{Request}Complete");
        Start("a", new(asker, Request, Send)
        {
            RepeatEvery = 0.5f,
            GiveUpAfter = giveUpAfter,
            SurvivesReconnection = () => survives,
            Failed = () => events.Add("a failed"),
        });
        // Ends before the two-second limit, so the first row fails by time during the hang-up and
        // the second by the lost connection.
        game.Wait(1.8f);
        HangUp();
        game.Wires.Lose($"{Request}Complete", times: 0);

        Start("b", new(asker, Request, Send));
        game.Wait(0.3f);
        Assert.Equal(["a failed", "b stored", "b shown"], events);
        // Four sendings of a, at 0, 0.5, 1 and 1.5 seconds, and one of b.
        Assert.Equal(5, Sent);
    }

    private static bool Send() => SocketIOController.Instance.CheckShopBundle("bundle", "BundlePacks");

    /// <summary>
    /// Returns whether the change was accepted; Take picks which of the three steps run.
    /// </summary>
    private bool Start(string name, AccountChange change) =>
        change.On(socket => ref socket.CheckShopBundleComplete, _ => change.Take(
            store: () => events.Add($"{name} stored"),
            show: () => events.Add($"{name} shown"),
            unseen: () => events.Add($"{name} unseen"))).Start();

    /// <summary>
    /// The default wait is long enough for the client to connect again.
    /// </summary>
    private void HangUp(float wait = 3)
    {
        game.Wires.HangUp();
        game.Wait(wait);
    }

    private sealed class Asker : Component;
}
