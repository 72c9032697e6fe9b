using System;
using Engine;

namespace App.Field.Models;

/// <summary>Makes what others of a body's kind meet, once that is there.</summary>
public interface IVisibleColliderGenerator
{
    Collider? Generate(
        BaseModelView view, Action<GameObject, Collider> onTriggerEnter, Action<GameObject, Collider> onTriggerStay, Action<GameObject, Collider> onTriggerExit);
}
