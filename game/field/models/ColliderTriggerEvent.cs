/*
 * Passes the trigger callbacks of its object on to three settable delegates, adding that object as
 * first argument, so one handler can tell several sources apart. VisibleColliderGenerator sets all
 * three right after adding it.
 */
using System;
using Engine;
using Fwk.Core;

namespace App.Field.Models;

/// <summary>Tells others whom its object meets.</summary>
public sealed class ColliderTriggerEvent : TriggerReceiver
{
    public Action<GameObject, Collider>? onTriggerEnter { get; set; }

    public Action<GameObject, Collider>? onTriggerStay { get; set; }

    public Action<GameObject, Collider>? onTriggerExit { get; set; }

    protected override void OnTriggerEnter(Collider other) => onTriggerEnter.Call(GameObject, other);

    protected override void OnTriggerStay(Collider other) => onTriggerStay.Call(GameObject, other);

    protected override void OnTriggerExit(Collider other) => onTriggerExit.Call(GameObject, other);
}
