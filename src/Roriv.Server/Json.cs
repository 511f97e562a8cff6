using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Roriv.Server;

/// <summary>The ways in which the server writes JSON.</summary>
internal static class Json
{
    /// <summary>For answers: enums are numbers, and a member that is null is left out.</summary>
    public static readonly JsonSerializerOptions Wire = new()
    {
        // Persian goes out as it is; nothing here is ever placed in a web page.
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingNull,
    };

    /// <summary>For content files: enums are names, and a missing value is an error.</summary>
    public static readonly JsonSerializerOptions Files = new(Wire)
    {
        Converters = { new JsonStringEnumConverter() },
        ReadCommentHandling = JsonCommentHandling.Skip,
        RespectRequiredConstructorParameters = true,
    };

    /// <summary>For stored records, which may be older than their classes: a member that is missing gets its default.</summary>
    public static readonly JsonSerializerOptions Stored = new(Files) { RespectRequiredConstructorParameters = false };
}
