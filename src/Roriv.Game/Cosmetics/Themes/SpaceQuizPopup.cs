using Roriv.Game.Cosmetics.Themes.Stars;

namespace Roriv.Game.Cosmetics.Themes;

/// <summary>Asks for the answer to the <see cref="SecretQuiz"/> that it is opened with.</summary>
public sealed class SpaceQuizPopup : PopUpPage
{
    private readonly InputField input = Kit.InputField(Strings.Entry("UI", "QuizHint"), characterLimit: 40).Named("Answer");
    private SecretQuiz? secretQuiz;

    public override void SetPageEvents() => input.Submitted += _ => Confirm();

    /// <summary>It is also shown again without data, after a pop-up that came over it.</summary>
    public override void ShowPage(object? data)
    {
        secretQuiz = data as SecretQuiz ?? secretQuiz;
        input.Focus();
    }

    public void Confirm()
    {
        // The field still has the keyboard while the pop-up fades out.
        if (!isActivated)
            return;

        secretQuiz?.SetAnswer(Script.WithLatinDigits(input.Text.Trim()));
        Back();
    }

    /// <summary>It lies low, so that all the planets can be counted above it.</summary>
    protected override Node BuildView() =>
        Kit.PopUp(Strings.Entry("UI", "QuizTitle"), Back,
            Row(gap: 28,
                Kit.Image(StarsTheme.AstronautPicture, 190),
                Kit.Paragraph(Strings.Entry("Themes", "QuizQuestion")).Wide(480)),
            input,
            Kit.Answer(Strings.Entry("UI", "Confirm"), Confirm).Named("Confirm")).At(0, -130);
}
