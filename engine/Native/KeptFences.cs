using Silk.NET.OpenGL;

namespace Engine.Native;

/// <summary>
/// Keeps the marks by which a processor that draws tells that a target is done. Its library frees one as soon as the last thread has counted itself
/// done, while that thread may still be letting go of the lock inside: on a busy machine this wrote into memory that was another's by then.
/// A thread comes to a later target only after that, so it is enough to hold more marks than two frames have targets.
/// </summary>
internal sealed class KeptFences(GL gl)
{
    private readonly nint[] m_Fences = new nint[64];
    private int m_Next;

    /// <summary>Holds that of the target that was drawn last. Called before another one is, so that it ends nothing early.</summary>
    public void Keep()
    {
        // At first there is none to give up, which is allowed.
        gl.DeleteSync(m_Fences[m_Next]);
        m_Fences[m_Next] = gl.FenceSync(SyncCondition.SyncGpuCommandsComplete, SyncBehaviorFlags.None);
        m_Next = (m_Next + 1) % m_Fences.Length;
    }
}
