using System;
using Engine;

namespace Fwk.Graphics.UI.Animation;

/// <summary>Counts seconds up to a limit or down from it; a ping-pong counter runs on past its end.</summary>
public sealed class TimeCount
{
    public float currentTime;

    public bool isPingPong { get; set; }

    public bool isUnscaledTime { get; set; }

    public bool isTimeDelay { get; set; }

    public bool isTimeLimit { get; set; }

    public bool isCountUp { get; set; }

    public float timeDelay { get; set; }

    public float limitTime { get; set; }

    public void SetUp(float limitTime, bool isPingPong, float timeDelay, bool isCountUp, bool isUnscaledTime)
    {
        this.isPingPong = isPingPong;
        this.timeDelay = timeDelay;
        this.isCountUp = isCountUp;
        this.isUnscaledTime = isUnscaledTime;
        Reset(limitTime);
    }

    public void Reset() => Reset(limitTime);

    public void Reset(float limitTime)
    {
        this.limitTime = limitTime == 0 ? 1 : limitTime;
        currentTime = isCountUp ? 0 : limitTime;
        isTimeLimit = false;
    }

    public void Update() => Update(isUnscaledTime ? Time.UnscaledDelta : Time.Delta);

    public void Update(float dt)
    {
        currentTime += isCountUp ? dt : -dt;
        if (isCountUp ? currentTime < limitTime : currentTime > 0)
        {
            return;
        }

        isTimeLimit = true;
        if (!isPingPong)
        {
            currentTime = isCountUp ? limitTime : 0;
        }
    }

    /// <summary>Without a length it is at its end.</summary>
    public float GetTimeRate() => limitTime > 0 ? System.Math.Clamp(currentTime / limitTime, 0, 1) : isCountUp ? 1 : 0;

    public float GetPingPongTimeRate() => GetPingPongTimeRate(currentTime);

    public float GetPingPongTimeRate(float time) => limitTime > 0 ? PingPong(time, limitTime) / limitTime : 0;

    public float GetRemainingTime() => isTimeLimit ? 0 : isCountUp ? limitTime - currentTime : currentTime;

    public float GetLimitTime() => isCountUp ? limitTime : 0;

    public float GetElapsedTime(bool isNormalizeToCountUp) =>
        isNormalizeToCountUp && !isCountUp ? limitTime - currentTime : currentTime;

    /// <summary>Changes the limit, on demand keeping the share of it that has passed.</summary>
    public void SetLimitTime(float newLimitTime, bool isNormalaizeElapsedTime)
    {
        if (isNormalaizeElapsedTime && limitTime > 0)
        {
            currentTime *= newLimitTime / limitTime;
        }

        limitTime = newLimitTime;
        if (!isPingPong)
        {
            isTimeLimit = isCountUp ? newLimitTime <= currentTime : currentTime <= 0;
        }
    }

    public void SetElapsedTime(float elapsedTime) => currentTime = isCountUp ? elapsedTime : limitTime - elapsedTime;

    /// <summary>Changes the direction, keeping what has passed.</summary>
    public void CountUp(bool isCountUp)
    {
        if (this.isCountUp != isCountUp)
        {
            currentTime = limitTime - currentTime;
            this.isCountUp = isCountUp;
        }
    }

    /// <summary>Up to the length, back to 0 and up again.</summary>
    internal static float PingPong(float time, float length)
    {
        float wrapped = System.Math.Clamp(time - (MathF.Floor(time / (length * 2)) * length * 2), 0, length * 2);
        return length - MathF.Abs(wrapped - length);
    }
}
