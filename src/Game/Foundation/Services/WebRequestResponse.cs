namespace Parlour.Game.Foundation;

/// <summary>What a server answered. It may say that it did not do what it was asked to: see <paramref name="success"/>.</summary>
public sealed record WebRequestResponse<T>(bool success, string message, T? data = default);
