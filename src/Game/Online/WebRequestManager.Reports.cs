using System.Globalization;
using System.Text.Json;
using System.Text.Json.Nodes;
using Parlour.Engine;
using Parlour.Game.Foundation;
using Parlour.Game.Player;
using Parlour.Game.Shell;

namespace Parlour.Game.Online;

// Reports on what players do, and the league's table from the same server. Both do without a token.
public sealed partial class WebRequestManager
{
    bool isSendingPending;

    static PlayerData Record => SaveManager.playerData;

    /// <summary>The device's clock, as the player reads it.</summary>
    DateTime LocalNow => app.Single<GameOptions>().Clock.GetLocalNow().DateTime;

    public void LoginCustom(LoginCustomData loginCustomData) => Report("LoginCustomAnalytics", loginCustomData, r => r.pendingLoginCustomDatas, () => new()
    {
        ["user_id"] = loginCustomData.user_id,
        ["login_date"] = Utilities.ToUnixTimeStamp(loginCustomData.login_date),
        ["login_date_local"] = Utilities.ToUnixTimeStamp(LocalNow),
        ["installation_date"] = Utilities.ToUnixTimeStamp(loginCustomData.installation_date),
        ["installation_platform"] = loginCustomData.installation_platform,
        ["installation_source"] = loginCustomData.installation_source,
        ["installation_country"] = loginCustomData.installation_country,
        ["version"] = Utilities.GameVersion,
    });

    public void PaymentCustom(PaymentCustomData paymentCustomData) => Report("PaymentCustomAnalytics", paymentCustomData, r => r.pendingPaymentCustomDatas, () => new()
    {
        ["payment_date"] = Utilities.ToUnixTimeStamp(paymentCustomData.payment_date),
        ["payment_date_local"] = Utilities.ToUnixTimeStamp(LocalNow.Date),
        ["user_id"] = paymentCustomData.user_id,
        ["installation_platform"] = paymentCustomData.installation_platform,
        ["amount_USD"] = paymentCustomData.amount_USD,
        ["version"] = Utilities.GameVersion,
    });

    public void FreeCurrencyCustom(FreeCurrencyCustomData freeCurrencyCustomData) => Report("FreeCurrencyCustomAnalytics", freeCurrencyCustomData, r => r.pendingFreeCurrencyCustomDatas, () => new()
    {
        ["collection_type"] = freeCurrencyCustomData.collection_type,
        ["user_id"] = freeCurrencyCustomData.user_id,
        ["collection_date"] = Utilities.ToUnixTimeStamp(freeCurrencyCustomData.collection_date),
        ["collection_date_local"] = Utilities.ToUnixTimeStamp(LocalNow),
        ["collection_amount"] = freeCurrencyCustomData.collection_amount,
        ["level"] = freeCurrencyCustomData.level + 1,
        ["currency_type"] = freeCurrencyCustomData.currency_type,
        ["balance"] = freeCurrencyCustomData.balance,
        ["version"] = Utilities.GameVersion,
    }, sendsPending: false);

    public void GameActionCustom(GameActionCustomData gameActionCustomData) => Report("GameActionCustomAnalytics", gameActionCustomData, r => r.pendingGameActionCustomDatas, () => new()
    {
        ["action_date"] = Utilities.ToUnixTimeStamp(gameActionCustomData.action_date),
        ["action_date_local"] = Utilities.ToUnixTimeStamp(LocalNow),
        ["user_id"] = gameActionCustomData.user_id,
        ["action_type"] = gameActionCustomData.action_type,
        ["level"] = gameActionCustomData.level + 1,
        ["balance"] = gameActionCustomData.balance,
        ["currency_spent"] = gameActionCustomData.currency_spent,
        ["currency_earn"] = gameActionCustomData.currency_earn,
        ["currency_type"] = gameActionCustomData.currency_type,
        ["amount_USD"] = gameActionCustomData.amount_USD,
        ["version"] = Utilities.GameVersion,
    });

    /// <summary>Sends the reports that failed, all in one. What fails meanwhile stays for the next time.</summary>
    public void UpdatePendingCustomData()
    {
        var address = ReportAddress("PendingDataAnalytics");
        if (!Settings.enableAnalytics || isSendingPending) return;
        var (body, forget) = (new JsonObject(), (Action)(() => { }));
        Add("gameActionData", Record.pendingGameActionCustomDatas, list => JsonSerializer.SerializeToNode(list, RecordJson.Default.ListGameActionCustomData));
        Add("freeCurrencyData", Record.pendingFreeCurrencyCustomDatas, list => JsonSerializer.SerializeToNode(list, RecordJson.Default.ListFreeCurrencyCustomData));
        Add("paymentData", Record.pendingPaymentCustomDatas, list => JsonSerializer.SerializeToNode(list, RecordJson.Default.ListPaymentCustomData));
        Add("loginData", Record.pendingLoginCustomDatas, list => JsonSerializer.SerializeToNode(list, RecordJson.Default.ListLoginCustomData));
        if (body.Count == 0) return;
        isSendingPending = true;
        PostReport(address, () => body).Then(reply =>
        {
            isSendingPending = false;
            if (reply.Error != null)
            {
                app.Log.Info(reply.Error.message);
                return;
            }
            forget();
            SaveManager.SaveGame();
            app.Log.Info($"Update Pending Analytics : {reply.Value!.message}");
        });

        void Add<T>(string name, List<T> pending, Func<List<T>, JsonNode?> write)
        {
            if (pending.Count == 0) return;
            body[name] = write(pending);
            var sent = pending.Count;
            forget += () => pending.RemoveRange(0, sent);
        }
    }

    /// <summary>The first players of a league.</summary>
    public Reply<WebRequestResponse<LeaderboardData>> GetLeaderboardData(string leaderboardId, int playerCount)
    {
        var address = At(Addresses.Analytics, string.Create(CultureInfo.InvariantCulture, $"GetLeagueLeaderboard?leaderboardId={Escape(leaderboardId)}&playerCount={playerCount}"));
        ChooseReports();
        return Ask(Addresses.Analytics, false, Long, token => new WebRequest(address) { TimeLimit = Long, SizeLimit = LargestAnswer }.With("Authorization", "Bearer " + token), (answer, token) =>
        {
            LogAnswer("message = ", answer, token);
            return Envelope(answer, OnlineJson.Default.LeaderboardData);
        });
    }

    void Report<T>(string path, T report, Func<PlayerData, List<T>> pending, Func<JsonObject> body, bool sendsPending = true)
    {
        var address = ReportAddress(path);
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
        => Ask(Addresses.Analytics, false, Short, token => Post(address, token, body()), (answer, _) => Envelope(answer, OnlineJson.Default.JsonNode));

    string ReportAddress(string path) => At(Addresses.Analytics, path + (ChooseReports() ? "Testing" : ""));

    /// <summary>Whether reports are those of testers, who switch them on themselves. Players' are always sent.</summary>
    static bool ChooseReports()
    {
        var isTest = Settings.isDebugBuild || Settings.cheatActivate;
        if (!isTest) Settings.enableAnalytics = true;
        return isTest;
    }
}
