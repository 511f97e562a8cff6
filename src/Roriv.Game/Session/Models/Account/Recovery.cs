namespace Roriv.Game.Session.Models;

/// <summary>How linking an account ended. A switchable one belongs to another player, whom this device can become.</summary>
public enum AccountStatus
{
    Success,
    Switchable,
    UnSuccess,
    InvalidPhoneNumber,
    InvalidCode,
    Expired,
    CodeSended,
    NotFound,
}

/// <summary>The answer to looking up or linking an account. Saving its id and code takes the account over.</summary>
public sealed class RecoveryAccount
{
    public AccountStatus Status;
    public string Name = "";
    public string PublicId = "";
    public string Id = "";
    public string GMail = "";
    public string AuthCode = "";
    public DateTime CodeExpireTime;
}

/// <summary>What the pop-up that switches accounts is opened with.</summary>
public sealed class RecoveryEmail
{
    public string recoveryEmail = "";
    public string currentEmail = "";
    public string Id = "";
    public string AuthCode = "";
}

/// <summary>Tells that an account was found, and asks whether to take it.</summary>
public sealed class RecoveryAccountCallbackModel
{
    public string name = "";
    public Action? confirm;
    public Action? cancel;
}
