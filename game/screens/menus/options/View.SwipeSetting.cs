using System;
using App.UI;
using Engine;
using Fwk.Core;

namespace App.Sequence.OptionSetting;

/// <content>How many fingers turn the map.</content>
public sealed partial class View
{
    /// <summary>Two switches that show one setting: a tap on either takes the other choice.</summary>
    private sealed class SwipeSetting
    {
        [Authored] private Switch m_Single = null!;
        [Authored] private Switch m_Double = null!;
        private bool m_SingleRotate = true;

        /// <summary>The switches are being set, and tell of it.</summary>
        private bool m_InvalidCallBack;

        public event Action<bool>? onChangeSingleSwipeRole;

        public void Initialize(bool singleRotate)
        {
            m_SingleRotate = singleRotate;
            Set(singleRotate);
            m_Single.onValueChanged.AddListener(OnChangeSingleSwipeRole);
            m_Double.onValueChanged.AddListener(isOn => OnChangeSingleSwipeRole(!isOn));
        }

        private void Set(bool singleRotate)
        {
            m_Single.isOn = singleRotate;
            m_Double.isOn = !singleRotate;
        }

        private void OnChangeSingleSwipeRole(bool singleRotate)
        {
            if (m_InvalidCallBack || singleRotate == m_SingleRotate)
            {
                return;
            }

            m_SingleRotate = singleRotate;
            m_InvalidCallBack = true;
            Set(singleRotate);
            m_InvalidCallBack = false;
            onChangeSingleSwipeRole.Call(singleRotate);
        }
    }
}
