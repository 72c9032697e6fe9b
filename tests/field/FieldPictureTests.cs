using System.Numerics;
using App.General;
using Engine;
using Engine.Native;
using Xunit;

namespace Tests;

/// <summary>The picture that the cameras of the field put together.</summary>
public sealed class FieldPictureTests : WindowTest
{
    private Transform m_Player = null!;

    [Fact]
    public void Look()
    {
        Host.Scenes.Load("Map");
        Step();
        Lay();
        for (int i = 0; i < 40; i++)
        {
            MaskMesh.SetPlayerPosition(m_Player.Position);
            Draw("field");
        }

        Assert.Empty(Errors);
    }

    private void Lay()
    {
        Host.Surroundings.Haze = new Color(0.827f, 0.914f, 0.953f, 0.92f);
        Host.Surroundings.Ambient = new Color(0.15f, 0.15f, 0.15f);
        GameObject.Instantiate(Host.Content.Load<GameObject>("Prefabs/Environments/DaytimeDefaultLights")!);
        GameObject.Instantiate(Host.Content.Load<GameObject>("Prefabs/Environments/DaytimeCharacterLights")!);
        GameObject.Instantiate(Host.Content.Load<GameObject>("Prefabs/Environments/Daytime")!).Transform.LocalScale = new Vector3(100);
        Box ground = new GameObject("Ground").AddComponent<Box>();
        ground.Size = new Vector3(4000, 1, 4000);
        ground.Transform.Position = new Vector3(0, -1.8f, 0);
        ground.Color = new Color(0.945f, 0.922f, 0.863f, 0);
        m_Player = Place("Characters/109010201", new Vector3(0, 0, 0), 0, "CharacterLight", 1);
        Place("Monsters/200060001", new Vector3(40, 0, 60), 150, "MonsterLight", 1);
        string[] props = ["Props/710000011", "Props/710000012", "Props/710000013", "Props/710000014", "Props/710000015", "Props/710000016", "Props/710000017"];
        for (int x = -5; x <= 5; x++)
        {
            for (int z = -3; z <= 12; z++)
            {
                Vector3 place = new(x * 78, 0, (z * 62) - 30);
                Box block = new GameObject("Block").AddComponent<Box>();
                block.Size = new Vector3(64, 1.3f, 48);
                block.Transform.Position = place - new Vector3(0, 0.65f, 0);
                block.Color = new Color(0.4f, 0.76f, 0.6f);
                for (int i = 0; i < 6; i++)
                {
                    Place(props[(x + z + i + 40) % props.Length], place + new Vector3(((i % 3) - 1) * 20, 0, (i / 3 * 22) - 11), 0, "Prop", 2);
                }
            }
        }
    }

    private Transform Place(string name, Vector3 place, float yaw, string layer, float scale)
    {
        GameObject made = GameObject.Instantiate(Host.Content.Load<GameObject>("Prefabs/Objects/" + name)!);
        made.SetLayer(Layers.Find(layer), withChildren: true);
        made.Transform.Position = place;
        made.Transform.LocalScale = new Vector3(scale);
        made.Transform.LocalEulerAngles = new Vector3(0, yaw, 0);
        return made.Transform;
    }
}
