using System.Numerics;
using Engine;

namespace App.Field.Models;

/// <summary>A body around a monster as its master data has it.</summary>
/// <param name="Root">On what it hangs: 1 the view, 2 the hip.</param>
/// <param name="Shape">1 a capsule, 2 a sphere, else none.</param>
/// <param name="Center">From there.</param>
/// <param name="Radius">Of either shape.</param>
/// <param name="Height">Of a capsule.</param>
internal readonly record struct MonsterCollider(int Root, int Shape, Vector3 Center, float Radius, float Height)
{
    public Collider? Create(BaseModelView view, string name, string layer)
    {
        if (Shape is not (1 or 2))
        {
            return null;
        }

        GameObject target = new(name) { Layer = Layers.Find(layer) };
        Collider collider = Shape == 1 ? Tools.AddCapsuleCollider(target, Center, Radius, Height) : Tools.AddSphereCollider(target, Center, Radius);
        target.Transform.SetParent(Root == 1 ? view.Transform : Root == 2 ? view.transformHip : null, false);
        return collider;
    }
}
