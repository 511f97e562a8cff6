namespace Roriv.Game.Session.Settings;

// Not built yet: applying the saved choices, and saving the defaults where there are none.
/// <summary>Applies the player's language and sound choices.</summary>
public sealed class InitialSetting : MonoSingleton<InitialSetting>
{
    public void Init() { }
}
