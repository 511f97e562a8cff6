using System.Buffers;
using System.Globalization;

namespace Roriv.Rules.Limits;

/// <summary>
/// The signs that the game's font can show. The server has no font file, so they are written down here, and a test compares
/// them with the font.
/// </summary>
public static class FontSigns
{
    /// <summary>Those that shape the text around them and show nothing, but for the two joiners, are left out.</summary>
    private const string Ranges = """
        0020-007E 00A0-00AC 00AE-017F 018F 0192 01A0-01A1 01AF-01B0 01F0 01FA-01FF 0218-021B 0237 0259 02BC 02C6-02C7 02C9
        02D8-02DD 02F3 0300-0301 0303 0309 030F 0323 060C-060D 0610-0612 0615 061B 061F 0621-063A 063D 0640-0658 065A-065B
        0660-0671 0674 0679 067C 067E 0681 0685-0686 0688-0689 0691 0693 0695-0696 0698 069A 06A0-06A1 06A4 06A9-06AD 06AF
        06B5 06BA 06BC-06BE 06C0-06C3 06C6-06D0 06D2-06D5 06DC 06DE 06E9 06F0-06F9 0762-0763 2000-200A 200C-200D 2010-2015
        2017-201E 2020-2022 2025-2027 202F-2030 2032-2033 2039-203A 203C 2044 2074 207F 20A3-20A4 20A6-20AC 20B1 20B9-20BA
        20BC-20BD 2105 2113 2116 2122 2126 212E 215B-215E 2202 2206 220E-220F 2211-2212 2215 221A 221E 222B 2248 2260
        2264-2265 25CA 25CC FB01-FB04 FB50-FB51 FB56-FB59 FB66-FB6D FB7A-FB7D FB88-FB95 FB9E-FB9F FBA5 FBA7-FBB1 FBBF-FBC0
        FBD3-FBDC FBDE-FBDF FBE2-FBE3 FBE8-FBE9 FBFC-FBFF FD3E-FD3F FDF2 FDFC FE70-FE74 FE76-FEFC FFFC-FFFD
        """;

    private static readonly SearchValues<char> Signs =
        SearchValues.Create([.. Ranges.Split([' ', '\r', '\n'], StringSplitOptions.RemoveEmptyEntries).SelectMany(Expand)]);

    public static bool Contains(char sign) => Signs.Contains(sign);

    private static IEnumerable<char> Expand(string range)
    {
        var (first, last) = (Code(range[..4]), Code(range[^4..]));
        return Enumerable.Range(first, last - first + 1).Select(code => (char)code);

        static int Code(string digits) => int.Parse(digits, NumberStyles.HexNumber);
    }
}
