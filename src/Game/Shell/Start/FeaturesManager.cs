namespace Parlour.Game.Shell;

public enum FeaturesID
{
    Feature0, Feature1, Feature2, Feature3, Feature4, Feature5, Feature6, Feature7, Feature8,
    Feature9, Feature10, Feature11, Feature12, Feature13, Feature14, Feature15, Feature16, Feature17,
}

/// <summary>Features that are unlocked as a whole. None is listed at present; what opens with a level asks for the level itself.</summary>
public sealed class FeaturesManager
{
    public bool IsUnlocked(FeaturesID feature)
        => Settings.unlockAllFeatures ? true : throw new KeyNotFoundException($"Feature id not found! Feature: {feature}");

    public string GetFeatureName(FeaturesID feature) => throw new KeyNotFoundException($"Feature name not found! Feature: {feature}");

    public string GetLockedDescription(FeaturesID feature) => Phrases.Of($"feature_desc_{(int)feature + 1}", "");
}
