using System;

namespace App.General;

public sealed partial class TextureLoader
{
    /// <summary>Counts who holds an icon: for good, and for the present screen. All of one kind share a handle.</summary>
    private sealed class TextureResource(Action onNoReferences)
    {
        private readonly Reference m_Resident = new();
        private readonly Reference m_WithSequence = new();

        public Source source { get; } = new();

        public TextureHandle LoadTextureHandle(bool dependsOnSequence)
        {
            Reference reference = dependsOnSequence ? m_WithSequence : m_Resident;
            reference.count++;
            return reference.handle ??= new TextureHandle(source, () => Unload(reference));
        }

        /// <summary>The screen is left.</summary>
        public void ReleaseSequence()
        {
            m_WithSequence.Release();
            CheckReferences();
        }

        public void Release()
        {
            m_Resident.Release();
            m_WithSequence.Release();
            source.Release();
        }

        private void Unload(Reference reference)
        {
            if (--reference.count < 1)
            {
                reference.Release();
            }

            CheckReferences();
        }

        private void CheckReferences()
        {
            if (m_Resident.count + m_WithSequence.count < 1)
            {
                onNoReferences();
            }
        }

        private sealed class Reference
        {
            public int count;
            public TextureHandle? handle;

            /// <summary>Copies of the handle that someone still has do nothing any more.</summary>
            public void Release()
            {
                count = 0;
                handle?.Clear();
                handle = null;
            }
        }
    }
}
