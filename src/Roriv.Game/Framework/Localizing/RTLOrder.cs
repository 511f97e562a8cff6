namespace Roriv.Game.Framework.Localizing;

/// <summary>Makes the label on its node run from right to left in Persian, even where it begins with a Latin word.</summary>
public class RTLOrder : Component
{
    public virtual void ChangeHandler(Locale? locale)
    {
        if (locale is not null)
            Node.Get<Label>()?.RightToLeft = locale == Locale.Persian;
    }

    protected override void OnCreated()
    {
        this.ListenToLocale(() => ChangeHandler(Strings.Locale));
        ChangeHandler(Strings.Locale);
    }
}
