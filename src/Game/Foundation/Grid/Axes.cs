namespace Parlour.Game.Foundation;

/// <summary>A plane of 3D space.</summary>
public enum Axis2 { XY, XZ, YZ }

public enum Axis { X, Y, Z }

public enum Orientation { Right, Forward, Left, Backward }

public enum OrientationLine { Horizontal, Vertical }
