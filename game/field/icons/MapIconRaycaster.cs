using Engine;
using Fwk.Core;

namespace App.Field.Icons;

/// <summary>Lets all icons of the map be clicked, or none.</summary>
public sealed class MapIconRaycaster : SingletonBehaviour<MapIconRaycaster>, IDragHandler
{
    [Authored] private CanvasGroup m_CanvasGroup = null!;

    public bool raycastEnabled { get => m_CanvasGroup.BlocksRaycasts; set => m_CanvasGroup.BlocksRaycasts = value; }

    /// <summary>It moves the map with all icons. That somebody takes it is enough: the icon under the finger isn't clicked then.</summary>
    public void OnDrag(PointerEventData eventData)
    {
    }
}
