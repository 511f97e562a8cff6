namespace Roriv.Game.Cosmetics.Themes;

/// <summary>Asks for the answer to the <see cref="SecretQuiz"/> that it is opened with.</summary>
public sealed class SpaceQuizPopup : PopUpPage
{
    private readonly InputField input = Kit.InputField(Strings.Entry("UI", "QuizHint"), characterLimit: 40).Named("Answer");
    private SecretQuiz? secretQuiz;

    public override void ShowPage(object? data) => secretQuiz = data as SecretQuiz;

    public void Confirm()
    {
        secretQuiz?.SetAnswer(input.Text);
        Back();
    }

    protected override Node BuildView() =>
        Kit.PopUp(Strings.Entry("UI", "QuizTitle"), Back,
            input,
            Kit.Answer(Strings.Entry("UI", "Confirm"), Confirm).Named("Confirm"));
}
