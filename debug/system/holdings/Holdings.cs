/*
 * Asks the back key and the bundle manager in each late update to describe themselves, and writes
 * the answers into two texts. Each panel's own active state is the flag that decides whether its
 * text is made at all.
 */
using Engine;
using Fwk.Resource;
using Fwk.Scene;

namespace Fwk.DebugSystem;

/// <summary>Lists over every screen what the back key would do, and which bundles are in use.</summary>
public sealed class Holdings : Component
{
    [Authored] private GameObject m_BackKey = null!;
    [Authored] private Text m_TextBackKey = null!;
    [Authored] private GameObject m_AssetBundles = null!;
    [Authored] private Text m_TextAssetBundles = null!;

    public void SetDisplayBackKey(bool value) => m_BackKey.SetActive(value);

    public void SetDisplayAssetBundles(bool value) => m_AssetBundles.SetActive(value);

    protected override void OnLateUpdate()
    {
        if (m_BackKey.ActiveSelf)
        {
            // Without an instance the text is emptied, so no old answer stays.
            m_TextBackKey.Content = BackKey.instance?.Describe() ?? "";
        }

        if (m_AssetBundles.ActiveSelf)
        {
            m_TextAssetBundles.Content = AssetBundleManager.instance?.Describe() ?? "";
        }
    }
}
