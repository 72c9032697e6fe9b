using Engine;
using Fwk.Core;

namespace App.Field.Icons;

/// <summary>Lets all icons of the map be clicked, or none.</summary>
public sealed class MapIconRaycaster : SingletonBehaviour<MapIconRaycaster>
{
    [Authored] private CanvasGroup m_CanvasGroup = null!;

    public bool raycastEnabled { get => m_CanvasGroup.BlocksRaycasts; set => m_CanvasGroup.BlocksRaycasts = value; }
}
