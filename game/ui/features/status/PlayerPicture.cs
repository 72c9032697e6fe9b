using System.Globalization;
using System.Numerics;
using App.Work;
using Engine;
using Fwk.Resource;

namespace App.UI;

/// <summary>The player's own figure in a pose, in place of a drawing. It is drawn once when it comes in sight, and costs nothing from then on.</summary>
public sealed class PlayerPicture : Component
{
    /// <summary>Pixels along either side for one of the screen, which makes the edges smooth.</summary>
    private const int Density = 2;

    /// <summary>A state of the studio's animator.</summary>
    [Authored] private string m_Pose = "";

    /// <summary>Has the poses and the camera, and is there only while it draws.</summary>
    [Authored] private GameObject m_StudioPrefab = null!;

    private RenderTexture? m_Texture;

    private RawImage picture => GetComponent<RawImage>()!;

    protected override void OnEnable()
    {
        if (GameWork.instance?.playerWork?.skinWork is { } skin)
        {
            Resource.Load<GameObject>("Prefabs/Objects/Characters/" + skin.prefabId.ToString(CultureInfo.InvariantCulture), true, Draw);
        }
    }

    protected override void OnDisable()
    {
        picture.Enabled = false;
        picture.Texture = null;
        m_Texture?.Destroy();
        m_Texture = null;
    }

    private void Draw(GameObject? body)
    {
        if (body is null || !IsRunning || m_Texture is not null)
        {
            return;
        }

        Vector2 size = Vector2.Round(picture.RectTransform.Rect.Size * picture.Canvas!.ScaleFactor) * Density;
        m_Texture = new RenderTexture((int)size.X, (int)size.Y);
        RenderTexture depth = new(m_Texture.Width, m_Texture.Height, TextureFormat.Depth);
        GameObject studio = GameObject.Instantiate(m_StudioPrefab);
        GameObject figure = GameObject.Instantiate(body, studio.Transform);
        figure.SetLayer(studio.Layer, true);

        // It finds what it moves when it is switched on.
        Animator animator = studio.GetComponent<Animator>()!;
        animator.Enabled = true;
        animator.Play(m_Pose);
        animator.Evaluate(0);

        Camera camera = studio.GetComponentInChildren<Camera>()!;
        camera.SetTarget(m_Texture, depth);
        camera.Render();
        studio.SetActive(false);
        studio.Destroy();
        depth.Destroy();
        picture.Texture = m_Texture;
        picture.Enabled = true;
    }
}
