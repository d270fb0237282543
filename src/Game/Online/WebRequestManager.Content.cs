using System.Text.Json;
using System.Text.Json.Nodes;
using Parlour.Game.Shell;

namespace Parlour.Game.Online;

// What players share of their free rooms.
public sealed partial class WebRequestManager
{
    /// <summary>Which things for the free room are newer than a date.</summary>
    public Reply<WebRequestResponse<LatestData>> FreeDecorDataLatestVersion(DateTime lastTime)
    {
        var path = Settings.isDebugBuild ? "user/latest_prototype_android" : "user/latest_production_android";
        return Share(path, new() { ["timestamp"] = Utilities.ToUnixTimeStamp(lastTime) }, Short, answer => Envelope(answer, OnlineJson.Default.LatestData));
    }

    /// <summary>Where a thing for the free room lies, such as "4-1_image"; "" if there is no server, or for a name that leads elsewhere.</summary>
    public string GetFreeDecorUri(string contentId)
    {
        if (Addresses.Content == "" || !IsSafe(Addresses.Content)) return "";
        var (build, store) = (Settings.isDebugBuild ? "prototype" : "production", Settings.targetPlatform == TargetPlatform.GooglePlay ? "android" : "huawei");
        return BundlePlace.Of(At(Addresses.Content, $"{build}/{store}/{Escape(contentId.Split('_')[0])}"), contentId);
    }

    /// <summary>Shows the player's free room to visitors.</summary>
    /// <param name="imageBinary">The picture as text.</param>
    public Reply<WebRequestResponse<JsonNode>> UploadVisitFreeDecorImage(string imageBinary, string userID)
        => Share("user/upload_visit_image", new() { ["imagebinary"] = imageBinary, ["userid"] = "_v2/" + userID }, Long, answer => Envelope(answer, OnlineJson.Default.JsonNode));

    /// <summary>Another player's free room.</summary>
    public Reply<Picture> GetVisitFreeDecorImage(string userId)
    {
        var address = At(Addresses.Content, $"free_decor_screenshot/_v2/{Escape(userId)}/free_decor_visit_image.jpg");
        return Ask(Addresses.Content, true, Long, _ => new WebRequest(address) { TimeLimit = Long, SizeLimit = LargestPicture, WantsPicture = true }, answer =>
        {
            if (answer.Status >= 400) Envelope(answer, OnlineJson.Default.JsonNode);
            return answer.Picture ?? throw new JsonException("The answer is no picture");
        });
    }

    Reply<T> Share<T>(string path, JsonObject body, float seconds, Func<WebAnswer, T> read)
        => Ask(Addresses.Content, true, seconds, token => Post(At(Addresses.Content, path), token, body, seconds), read);
}
