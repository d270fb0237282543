/*
 * Posts analytics reports and keeps those that fail in the player's saved record until they get
 * through. Report sends one; on an error it adds it to the list of its kind and saves, and on
 * success it starts UpdatePendingCustomData, unless told not to, which sends all lists in one body
 * and then removes what was sent. The address must be made before enableAnalytics is checked,
 * because ChooseReports may switch that on. The league's table is asked for whether or not
 * analytics are on.
 */
using System.Globalization;
using System.Text.Json;
using System.Text.Json.Nodes;
using Parlour.Game.Player;
using Parlour.Game.Shell;

namespace Parlour.Game.Online;

// Reports on what players do, and the league's table from the same server. Both do without a token.
public sealed partial class WebRequestManager
{
    /// <summary>
    /// True from just before a batch goes out until its reply. Two batches at once would send the
    /// same entries twice, and the second would then remove newer ones unsent.
    /// </summary>
    bool isSendingPending;

    static PlayerData Record => SaveManager.playerData;

    /// <summary>The device's clock, as the player reads it.</summary>
    DateTime LocalNow => app.Single<GameOptions>().Clock.GetLocalNow().DateTime;

    /// <summary>
    /// The local date is the clock's when the body is built, not one from data. If sending fails,
    /// data itself is queued, not this body.
    /// </summary>
    public void LoginCustom(LoginCustomData data) => Report("LoginCustomAnalytics", data, r => r.pendingLoginCustomDatas, () => new()
    {
        ["user_id"] = data.user_id,
        ["login_date"] = Utilities.ToUnixTimeStamp(data.login_date),
        ["login_date_local"] = Utilities.ToUnixTimeStamp(LocalNow),
        ["installation_date"] = Utilities.ToUnixTimeStamp(data.installation_date),
        ["installation_platform"] = data.installation_platform,
        ["installation_source"] = data.installation_source,
        ["installation_country"] = data.installation_country,
        ["version"] = Utilities.GameVersion,
    });

    /// <summary>
    /// The local date is cut to the day: 17:45 is sent as 00:00, while payment_date is passed on
    /// whole.
    /// </summary>
    public void PaymentCustom(PaymentCustomData data) => Report("PaymentCustomAnalytics", data, r => r.pendingPaymentCustomDatas, () => new()
    {
        ["payment_date"] = Utilities.ToUnixTimeStamp(data.payment_date),
        ["payment_date_local"] = Utilities.ToUnixTimeStamp(LocalNow.Date),
        ["user_id"] = data.user_id,
        ["installation_platform"] = data.installation_platform,
        ["amount_USD"] = data.amount_USD,
        ["version"] = Utilities.GameVersion,
    });

    /// <summary>
    /// A level of 11 in data goes out as 12. Success doesn't start the pending batch here, but a
    /// failure is queued like the others.
    /// </summary>
    public void FreeCurrencyCustom(FreeCurrencyCustomData data) => Report("FreeCurrencyCustomAnalytics", data, r => r.pendingFreeCurrencyCustomDatas, () => new()
    {
        ["collection_type"] = data.collection_type,
        ["user_id"] = data.user_id,
        ["collection_date"] = Utilities.ToUnixTimeStamp(data.collection_date),
        ["collection_date_local"] = Utilities.ToUnixTimeStamp(LocalNow),
        ["collection_amount"] = data.collection_amount,
        ["level"] = data.level + 1,
        ["currency_type"] = data.currency_type,
        ["balance"] = data.balance,
        ["version"] = Utilities.GameVersion,
    }, sendsPending: false);

    public void GameActionCustom(GameActionCustomData data) => Report("GameActionCustomAnalytics", data, r => r.pendingGameActionCustomDatas, () => new()
    {
        ["action_date"] = Utilities.ToUnixTimeStamp(data.action_date),
        ["action_date_local"] = Utilities.ToUnixTimeStamp(LocalNow),
        ["user_id"] = data.user_id,
        ["action_type"] = data.action_type,
        ["level"] = data.level + 1,
        ["balance"] = data.balance,
        ["currency_spent"] = data.currency_spent,
        ["currency_earn"] = data.currency_earn,
        ["currency_type"] = data.currency_type,
        ["amount_USD"] = data.amount_USD,
        ["version"] = Utilities.GameVersion,
    });

    /// <summary>Sends the reports that failed, all in one. What fails meanwhile stays for the next time.</summary>
    public void UpdatePendingCustomData()
    {
        var address = ReportAddress("PendingDataAnalytics");
        if (!Settings.enableAnalytics || isSendingPending) return;
        // forget gathers one removal for each list that goes into the body, and runs only on
        // success.
        var (body, forget) = (new JsonObject(), (Action)(() => { }));
        Add("gameActionData", Record.pendingGameActionCustomDatas, list => JsonSerializer.SerializeToNode(list, RecordJson.Default.ListGameActionCustomData));
        Add("freeCurrencyData", Record.pendingFreeCurrencyCustomDatas, list => JsonSerializer.SerializeToNode(list, RecordJson.Default.ListFreeCurrencyCustomData));
        Add("paymentData", Record.pendingPaymentCustomDatas, list => JsonSerializer.SerializeToNode(list, RecordJson.Default.ListPaymentCustomData));
        Add("loginData", Record.pendingLoginCustomDatas, list => JsonSerializer.SerializeToNode(list, RecordJson.Default.ListLoginCustomData));
        if (body.Count == 0) return;
        // Set before posting, since the reply may come within the call; set afterwards, it would
        // stay true and block later batches.
        isSendingPending = true;
        // The body is finished already, so reports queued while the token is fetched are neither
        // in it nor counted as sent.
        PostReport(address, () => body).Then(reply =>
        {
            isSendingPending = false;
            if (reply.Error != null)
            {
                app.Log.Info(reply.Error.message);
                return;
            }
            // Removal comes before saving, or the saved game would still hold what was sent and
            // send it again after a restart.
            forget();
            SaveManager.SaveGame();
            app.Log.Info($"Update Pending Analytics : {reply.Value!.message}");
        });

        void Add<T>(string name, List<T> pending, Func<List<T>, JsonNode?> write)
        {
            if (pending.Count == 0) return;
            body[name] = write(pending);
            var sent = pending.Count;
            // Report adds at the end, so what was sent is at the front: with 3 sent and 2 added
            // meanwhile, the first 3 of 5 go and 2 stay. Min keeps RemoveRange from throwing if
            // the list has become shorter.
            forget += () => pending.RemoveRange(0, Math.Min(sent, pending.Count));
        }
    }

    /// <summary>The first players of a league.</summary>
    public Reply<WebRequestResponse<LeaderboardData>> GetLeaderboardData(string leaderboardId, int playerCount)
    {
        var address = At(Addresses.Analytics, string.Create(CultureInfo.InvariantCulture, $"GetLeagueLeaderboard?leaderboardId={Escape(leaderboardId)}&playerCount={playerCount}"));
        // Called just for its effect on enableAnalytics; the path gets no "Testing".
        ChooseReports();
        // The token is asked for, but if that fails the request still goes out, with nothing after
        // "Bearer ".
        return Ask(Addresses.Analytics, false, Long, token => new WebRequest(address) { TimeLimit = Long, SizeLimit = LargestAnswer }.With("Authorization", "Bearer " + token), answer =>
        {
            LogAnswer("message = ", answer);
            return Envelope(answer, OnlineJson.Default.LeaderboardData);
        });
    }

    void Report<T>(string path, T report, Func<PlayerData, List<T>> pending, Func<JsonObject> body, bool sendsPending = true)
    {
        var address = ReportAddress(path);
        // With analytics off the report is dropped, neither sent nor queued.
        if (!Settings.enableAnalytics) return;
        PostReport(address, body).Then(reply =>
        {
            if (reply.Error == null)
            {
                app.Log.Info(reply.Value!.message);
                if (sendsPending) UpdatePendingCustomData();
                return;
            }
            pending(Record).Add(report);
            SaveManager.SaveGame();
            app.Log.Info(reply.Error.message);
        });
    }

    Reply<WebRequestResponse<JsonNode>> PostReport(string address, Func<JsonObject> body)
        => Ask(Addresses.Analytics, false, Short, token => Post(address, token, body()), answer => Envelope(answer, OnlineJson.Default.JsonNode));

    /// <summary>
    /// For testers "LoginCustomAnalytics" becomes "LoginCustomAnalyticsTesting".
    /// </summary>
    string ReportAddress(string path) => At(Addresses.Analytics, path + (ChooseReports() ? "Testing" : ""));

    /// <summary>Whether reports are those of testers, who switch them on themselves. Players' are always sent.</summary>
    static bool ChooseReports()
    {
        var isTest = Settings.isDebugBuild || Settings.cheatActivate;
        // Testers keep their own choice; for players a false is overwritten at every call.
        if (!isTest) Settings.enableAnalytics = true;
        return isTest;
    }
}
