using System;

namespace App.UI;

/// <summary>Holds the efficacy icons of a fighter, of which one can be chosen.</summary>
public interface IPlayerStatus
{
    /// <param name="index">The icon's number.</param>
    /// <param name="offset">How many other things stand before the icons, where there are such.</param>
    /// <param name="iconType">An <see cref="Work.EfficacyIconType"/>.</param>
    /// <param name="appliedTime">When it began, in Unix seconds.</param>
    /// <param name="expireTime">How many seconds it lasts; 0 when no time is shown.</param>
    /// <param name="onPointerClick">Takes the number of the tapped icon.</param>
    void SetEfficacyIcon(int index, int offset, int iconType, int appliedTime, int expireTime, Action<int>? onPointerClick);

    /// <summary>Hides all icons from that number on.</summary>
    void SetEfficacyIconCount(int count);

    /// <summary>The chosen icon, -1 for none.</summary>
    int GetEfficacyIconIndex();

    /// <summary>No icon is chosen any more.</summary>
    void HideEfficacyIcon();

    void ShowEfficacyIcon(int index);
}
