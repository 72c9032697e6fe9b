using System;
using Engine;

namespace App.Field.Models;

/// <summary>Makes what is clicked of a body, once that is there.</summary>
public interface ITouchColliderGenerator
{
    Collider? Generate(BaseModelView view, Action<PointerEventData> onPointerClick);
}
