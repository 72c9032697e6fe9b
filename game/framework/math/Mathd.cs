namespace Fwk.Math;

/// <summary>Functions of double precision, for places on the map.</summary>
public static class Mathd
{
    public const double PI = System.Math.PI;
    public const double Infinity = double.PositiveInfinity;
    public const double NegativeInfinity = double.NegativeInfinity;

    /// <summary>Cut after eleven decimals, as all positions of the map are reckoned.</summary>
    public const double Deg2Rad = 0.01745329251;

    /// <summary>Cut as <see cref="Deg2Rad"/> is.</summary>
    public const double Rad2Deg = 57.2957795131;

    public const double Epsilon = float.Epsilon;

    public static double Sin(double d) => System.Math.Sin(d);

    public static double Asin(double d) => System.Math.Asin(d);

    public static double Exp(double power) => System.Math.Exp(power);

    public static double Log(double d) => System.Math.Log(d);

    public static double Pow(double d, double p) => System.Math.Pow(d, p);

    public static double Abs(double d) => System.Math.Abs(d);

    public static double Min(double a, double b) => a < b ? a : b;

    public static double Max(double a, double b) => a > b ? a : b;

    public static int FloorToInt(double d) => (int)System.Math.Floor(d);

    /// <summary>Never fails: the lower end comes first where the ends are the wrong way round.</summary>
    public static double Clamp(double value, double min, double max) => value < min ? min : Min(value, max);

    /// <summary>Cuts what follows after so many decimals; it doesn't round to the nearest.</summary>
    public static double Round(double d, int digits)
    {
        double p = Pow(10, digits);
        return System.Math.Truncate(d * p) / p;
    }

    /// <summary>The shorter way round from one angle to another, in degrees.</summary>
    public static double DeltaAngle(double current, double target)
    {
        double way = target - current;
        way -= System.Math.Floor(way / 360) * 360;
        return way > 180 ? way - 360 : way;
    }
}
