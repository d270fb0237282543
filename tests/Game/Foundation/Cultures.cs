using System.Globalization;

namespace Parlour.Tests.Game.Foundation;

/// <summary>Runs a check under system cultures that write letters, numbers and dates in their own way.</summary>
internal static class Cultures
{
    static readonly string[] Names = ["en-US", "tr-TR", "de-DE", "ar-SA"];

    public static void Each(Action check)
    {
        var before = CultureInfo.CurrentCulture;
        try
        {
            foreach (var name in Names)
            {
                CultureInfo.CurrentCulture = CultureInfo.GetCultureInfo(name);
                check();
            }
        }
        finally
        {
            CultureInfo.CurrentCulture = before;
        }
    }
}
