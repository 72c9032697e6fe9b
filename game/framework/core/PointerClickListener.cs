using System;
using Engine;

namespace Fwk.Core;

/// <summary>Hands the clicks on its object to one listener.</summary>
internal sealed class PointerClickListener : Component, IPointerClickHandler
{
    public Action<PointerEventData>? onClick { get; set; }

    public void OnPointerClick(PointerEventData data) => onClick.Call(data);
}
