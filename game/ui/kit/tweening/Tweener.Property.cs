/*
 * Holds the settings that Tweener reads anew while it runs, so changes made after registration
 * still count. The Set methods return the same object for chaining. The delay is the exception: it
 * is read once, when the manager starts the tweener.
 */
using System;

namespace Fwk.Graphics.UI.Animation.Tweening;

public abstract partial class Tweener
{
    /// <summary>How a tweener runs; whoever starts one sets it up in the same breath.</summary>
    public sealed class Property
    {
        private float m_Duration = 3;
        private float m_Delay;

        public bool isLoop { get; set; }

        /// <summary>Counts game time, not real time.</summary>
        public bool isDeltaTime { get; set; } = true;

        /// <summary>
        /// Set by Tweener.End; the manager then drops the tweener.
        /// </summary>
        public bool isEnd { get; set; }

        /// <summary>-1 for ever.</summary>
        public int numLoop { get; set; } = -1;

        public MovementType movementType { get; set; } = MovementType.OneWay;

        public EasingType curveType { get; set; } = EasingType.Linear;

        public IEasingCalculater? calculater { get; set; } = new Linear();

        /// <summary>
        /// Called after the last value is shown, but not when the target was destroyed or could not
        /// be animated.
        /// </summary>
        public Action? onEnd { get; set; }

        /// <summary>
        /// Negative lengths become 0, which shows the end of a one-way move at once. For a round
        /// trip this covers both ways.
        /// </summary>
        public float duration { get => m_Duration; set => m_Duration = MathF.Max(0, value); }

        public float delay { get => m_Delay; set => m_Delay = MathF.Max(0, value); }

        public Property SetLoop(int num)
        {
            // The count has no effect without isLoop, so both are set together.
            numLoop = num;
            isLoop = true;
            return this;
        }

        public Property SetDuration(float duration)
        {
            this.duration = duration;
            return this;
        }

        public Property SetDelay(float delay)
        {
            this.delay = delay;
            return this;
        }

        public Property SetTweenCurveType(EasingType curveType)
        {
            this.curveType = curveType;
            // Setting curveType alone leaves the easing as it was; this is what changes it. For an
            // unknown type it is null, and Tweener uses the plain time ratio.
            calculater = CreateCurveCalculater(curveType);
            return this;
        }

        private static IEasingCalculater? CreateCurveCalculater(EasingType curveType) => curveType switch
        {
            EasingType.Linear => new Linear(),
            EasingType.Sin_In => new Sinusoidal_In(),
            EasingType.Sin_Out => new Sinusoidal_Out(),
            _ => null,
        };
    }
}
