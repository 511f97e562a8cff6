/*
 * Takes a new name in two entries and sends it to the server. Confirm goes by firstInputName:
 * while it is null Confirmation1 checks the entry and moves on, afterwards Confirmation2 compares
 * the second entry and calls Send. While sending is set, further confirmations are dropped; Refuse
 * clears it and gives a reason, and a rename that succeeds ends in the page's FinishRename.
 * Enabling the form starts it over at the first entry.
 */
namespace Roriv.Game.Progression.Profile.Naming;

/// <summary>The form in which a new name is typed twice.</summary>
public sealed class SetProfileName(ProfileController page) : Component
{
    private const float ResendSeconds = 1;

    /// <summary>The server does not answer a name that it refuses.</summary>
    private const float Patience = 6;

    private readonly InputField inputfield = Kit.InputField(Text("NewName"), characterLimit: 24, height: 88).Named("NewName");
    private readonly Label description = Kit.Paragraph("", 32).Wide(760);
    private readonly Label step1ConfirmedName = Kit.Title("", 52).Verbatim().Tinted(Palette.Saffron.Light);
    private readonly Label notAcceptableMassage = Kit.Text("", 28).Tinted(Palette.Pomegranate.Light).Sized(760, 40);
    private readonly Node cost = Row(gap: 0);

    /// <summary>None until the first entry has passed.</summary>
    private string? firstInputName;

    /// <summary>The rename that the form waits for.</summary>
    private AccountChange? sending;

    public void Confirmation1()
    {
        if (!StringUtility.CheckLetters(inputfield.Text, out _))
        {
            Refuse(Text("Not a Proper Entry"));
            return;
        }

        // Copied before ShowStep, which empties the field.
        step1ConfirmedName.Text = inputfield.Text;
        // Trimmed here and in Confirmation2, so spaces round the name cause no mismatch.
        ShowStep(inputfield.Text.Trim());
    }

    public void Confirmation2()
    {
        var name = inputfield.Text.Trim();
        // The comparison is exact: "Mira" and "mira" differ. After a refusal firstInputName stays,
        // so only the second entry has to be typed again.
        if (name != firstInputName)
        {
            Refuse(Text("Names do not match"));
            return;
        }

        (notAcceptableMassage.Text, Node.Interactable) = ("", false);
        Send(name);
    }

    protected override Node Build()
    {
        inputfield.Submitted += _ => Confirm();
        var answers = Kit.Answers(Strings.Entry("UI", "Cancel"), page.ShowMainProfile, Strings.Entry("UI", "Confirm"), Confirm);
        return Kit.PopUp(Text("RenameTitle"), onClose: null,
            step1ConfirmedName, description, Column(gap: 10, inputfield.Wide(620), notAcceptableMassage), cost, answers);
    }

    /// <summary>
    /// Forgets a first entry that was left half done when the tab was last open.
    /// </summary>
    protected override void OnEnabled() => ShowStep(firstEntry: null);

    /// <summary>A rename that is left is not repeated, but still takes its answer, and asks for it on a new connection.</summary>
    protected override void OnDisabled()
    {
        sending?.RepeatEvery = null;
        // Also keeps a late failure of this rename from showing on a form that has been opened
        // again, since Failed compares with this field.
        sending = null;
    }

    private static Phrase Text(string key) => Strings.Entry("PlayerProfile", key);

    private void Send(string name)
    {
        // Declared ahead of its value because the Failed lambda refers to it; by the time that
        // runs, it holds the change.
        AccountChange change = null!;
        sending = change = new AccountChange(this, "Rename", () => SocketIOController.Instance.Rename(name))
        {
            RepeatEvery = ResendSeconds,
            GiveUpAfter = Patience,
            WhenBusy = WhenBusy.Queue,
            Failed = () =>
            {
                // Only the rename that the form still waits for may unlock it and show an error.
                if (sending == change)
                    Refuse(Strings.Entry("ErrorTable", "something wrong, try again"));
            },
        };
        // There is no status to check: an answer in itself means that the name was accepted.
        change.On(socket => ref socket.RenameComplete, (newName, gem, timer, nextCost) =>
            change.Take(store: () => page.FinishRename(newName, gem, timer, nextCost))).Start();
    }

    private void Confirm()
    {
        // The button and the field's Submitted event both lead here, so this one test keeps a
        // second rename from being sent meanwhile.
        if (sending is not null)
            return;
        AudioManager.Sfx("SFX_Correct_Button");
        if (firstInputName is null)
            Confirmation1();
        else
            Confirmation2();
    }

    private void ShowStep(string? firstEntry)
    {
        // Null stands for the first step, and a name for the second; the texts and visibility
        // below follow from it.
        firstInputName = firstEntry;
        (inputfield.Text, notAcceptableMassage.Text, Node.Interactable) = ("", "", true);
        description.Phrase = firstEntry is null ? Text("NameRule") : Text("ReEnter");
        step1ConfirmedName.SetActive(firstEntry is not null);
        cost.SetActive(firstEntry is not null);
        // Built anew at each step, because the price is read from the profile and a rename can
        // change it.
        cost.DestroyChildren();
        cost.Add(ChangeNamePopUp.Cost());

        // While the tab is being switched on, the field can't take the focus yet.
        After(Wait.NextFrame, inputfield.Focus);
    }

    /// <summary>
    /// Clearing sending matters as much as unlocking the node: while it is set, Confirm returns at
    /// once. The typed text stays and can be corrected.
    /// </summary>
    private void Refuse(Phrase reason)
    {
        (notAcceptableMassage.Phrase, Node.Interactable, sending) = (reason, true, null);
        inputfield.Focus();
    }
}
