using System;
using System.Numerics;

namespace App.Field.Objects;

public abstract partial class RigidbodyController
{
    /// <summary>A way from one place to another.</summary>
    private struct MoveSetting(Vector3 startingPosition, Vector3 movingDistance, Quaternion lastRotation, float finishTime)
    {
        /// <summary>Setting off and coming to a halt take at most so many seconds each.</summary>
        private const float EasePower = 2;

        public readonly Vector3 movingDistance = movingDistance;
        public readonly Quaternion lastRotation = lastRotation;
        public readonly float finishTime = finishTime;
        public Vector3 startingPosition = startingPosition;
        public float elapsedTime;
        public bool enabled = true;

        /// <summary>How much of the step is made, from 0 to 1.</summary>
        public readonly float motion
        {
            get
            {
                float ease = MathF.Min(EasePower, finishTime / 4);
                return Ease(elapsedTime, ease) * Ease(finishTime - elapsedTime, ease);
            }
        }

        public readonly Vector3 position => startingPosition + (movingDistance * Ease(elapsedTime, finishTime));

        /// <summary>Flat at both ends. What takes no time is over at once.</summary>
        private static float Ease(float time, float length)
        {
            float share = time >= length ? 1 : MathF.Max(time / length, 0);
            return share * share * (3 - (2 * share));
        }
    }
}
