/*
 * Sends requests about teams, tournaments, gifts and custom events to cloud functions, each as a
 * POST to the function's name. The public methods pick the name and fields; both forms of Call
 * hand them to Ask, which gets the token, has Post make the request and lets Envelope read the
 * answer. One form takes a finished body, the other a function that builds it once the token is
 * there. Without an address or a token nothing is sent and the reply fails.
 */
using System.Text.Json.Nodes;
using System.Text.Json.Serialization.Metadata;
using Parlour.Game.Player;

namespace Parlour.Game.Online;

// Functions of the cloud: teams, tournaments, gifts.
public sealed partial class WebRequestManager
{
    public Reply<WebRequestResponse<JsonNode>> AcceptJoinTeamRequest(string teamId, string requestId)
        => Call("AcceptRequest", new() { ["teamId"] = teamId, ["requestId"] = requestId });

    public Reply<WebRequestResponse<JsonNode>> RejectJoinTeamRequest(string teamId, string requestId)
        => Call("RejectRequest", new() { ["teamId"] = teamId, ["requestId"] = requestId });

    /// <summary>Asks the team for lives and answers its conversation, by the entries' ids.</summary>
    public Reply<WebRequestResponse<Dictionary<string, TeamChat>>> AskLivesRequest() => Call("AskTeamLives", null, OnlineJson.Default.DictionaryStringTeamChat);

    public Reply<WebRequestResponse<JsonNode>> SendLives(string chatId) => Call("SendTeamLives", new() { ["chatId"] = chatId });

    /// <summary>
    /// The body is built when the token has come, so a change to teamInfo until then is sent too. A
    /// facebookId of null is not left out but goes as a JSON null.
    /// </summary>
    public Reply<WebRequestResponse<TeamInfo>> CreateTeam(TeamInfo teamInfo, string playerName, int level, string? facebookId) => Call("CreateTeam", () => new()
    {
        ["badge"] = teamInfo.badge,
        ["description"] = teamInfo.description,
        ["teamName"] = teamInfo.name,
        ["open"] = teamInfo.open,
        ["required_level"] = teamInfo.required_level,
        ["level"] = level,
        ["playerName"] = playerName,
        ["facebookId"] = facebookId,
        ["country"] = teamInfo.country,
    }, OnlineJson.Default.TeamInfo);

    public Reply<WebRequestResponse<JsonNode>> JoinTeam(string teamId, string playerName, int level, string? facebookId)
        => Call("JoinTeam", new() { ["teamId"] = teamId, ["level"] = level, ["playerName"] = playerName, ["facebookId"] = facebookId });

    public Reply<WebRequestResponse<JsonNode>> LeaveTeam(bool reset, string teamId) => Call("LeaveTeam", new() { ["teamId"] = teamId, ["reset"] = reset });

    /// <summary>
    /// memberId, the one to be removed, goes out as userId; the caller's own id is not in the body.
    /// </summary>
    public Reply<WebRequestResponse<JsonNode>> KickMember(string teamId, string memberId) => Call("KickMember", new() { ["teamId"] = teamId, ["userId"] = memberId });

    public Reply<WebRequestResponse<JsonNode>> UpdateTeamActivePoint(string teamId) => Call("UpdateTeamActivePoint", new() { ["teamId"] = teamId });

    public Reply<WebRequestResponse<WClaimGiftData>> GetGiftItem(string giftId) => Call("ClaimGift", () => new() { ["giftId"] = giftId }, OnlineJson.Default.WClaimGiftData);

    /// <summary>Enters a tournament as the player is when the question is sent.</summary>
    public Reply<WebRequestResponse<UserTournamentData>> JoinTournament(string tournamentId) => Call("JoinTournamentV3", () => new()
    {
        ["tournament"] = tournamentId,
        ["playerName"] = SaveManager.playerData.publicData.playerName,
        ["facebookId"] = SaveManager.playerData.publicData.facebookId,
        ["currentLeague"] = SaveManager.playerData.privateData.currentLeague,
        ["hasFreeDecor"] = SaveManager.playerData.publicData.hasUploadedFreeDecor,
    }, OnlineJson.Default.UserTournamentData);

    /// <summary>
    /// The fields are read from customData only once the token is there, so the object must stay
    /// unchanged until then.
    /// </summary>
    public Reply<WebRequestResponse<TeamInfo>> LogCustom(CustomReportingData customData) => Call("LogCustomAnalytics", () => new()
    {
        ["DateTime"] = customData.dateTime,
        ["PlayerID"] = customData.userID,
        ["Market"] = customData.market,
        ["Geo"] = customData.location,
        ["Source"] = customData.source,
        ["AFStatus"] = customData.afStatus,
        ["CurrentLevel"] = customData.level,
        ["EventName"] = customData.eventName,
        ["GemChange"] = customData.gemChange,
        ["MoneySpentUSD"] = customData.moneySpent,
        ["CurrentScene"] = customData.currentScene,
        ["GameMode"] = customData.gameMode,
        ["CurrentRoom"] = customData.currentRoom,
        ["GemOwned"] = customData.gemOwned,
        ["TournamentID"] = customData.tournamentID,
        ["TournamentScore"] = customData.tournamentScore,
        ["FinishSeasonalDecor"] = customData.finishSeasonalDecor,
        ["FinishAllSeasonalDecor"] = customData.finishAllSeasonalDecor,
        ["ClaimAllSeasonalDecor"] = customData.claimAllSeasonalDecor,
        ["FBConnected"] = customData.fbConnected,
    }, OnlineJson.Default.TeamInfo);

    /// <summary>
    /// For fields that are settled at the call. The request has 10 seconds, the whole reply 2 * 10
    /// + 5 = 25, fetching the token included.
    /// </summary>
    Reply<WebRequestResponse<JsonNode>> Call(string function, JsonObject body)
        => Ask(Addresses.Functions, true, Short, token => Post(At(Addresses.Functions, function), token, body), answer => Envelope(answer, OnlineJson.Default.JsonNode));

    /// <summary>
    /// For typed data or a body made late. With a null body, as in AskLivesRequest, Post sends a
    /// JSON content type but no text.
    /// </summary>
    Reply<WebRequestResponse<T>> Call<T>(string function, Func<JsonObject>? body, JsonTypeInfo<T> type)
        => Ask(Addresses.Functions, true, Short, token => Post(At(Addresses.Functions, function), token, body?.Invoke()), answer =>
        {
            // Logged before it is read, so that a refusal or an answer that is no JSON shows in
            // the log too.
            LogAnswer("message = ", answer);
            // From status 400 on this throws and the reply gets an Error. Below that, a success of
            // false still arrives as a Value, so callers must look at both.
            return Envelope(answer, type);
        });
}
