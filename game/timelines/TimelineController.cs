using System;
using System.Collections.Generic;
using System.Linq;
using Engine;

namespace App.Timeline;

/// <summary>
/// Plays a production block by block, on its own objects and on those that are handed to it. Its director always runs; held, it runs at speed 0.
/// </summary>
public sealed partial class TimelineController : Component
{
    [Authored] private bool m_PlayOnAwake;
    [Authored] private bool m_IsChildrenSameLayer = true;

    private readonly Dictionary<string, BlockBehaviour> m_BlockBehaviours = new(StringComparer.Ordinal);
    private Director? m_MainPlayableDirector;
    private Director[]? m_PlayableDirectors;
    private bool m_IsInitialized;

    /// <summary>The one on the same object.</summary>
    public Director? mainPlayableDirector => m_MainPlayableDirector ??= GetComponent<Director>();

    /// <summary>All on the object and below it.</summary>
    public IReadOnlyList<Director> playableDirectors => m_PlayableDirectors ??= [.. GameObject.GetComponentsInChildren<Director>(true)];

    /// <summary>In seconds.</summary>
    public double time
    {
        get => mainPlayableDirector?.Time ?? 0;
        set
        {
            if (mainPlayableDirector is { } director)
            {
                director.Time = value;
            }
        }
    }

    public IReadOnlyCollection<BlockBehaviour> blocks => m_BlockBehaviours.Values;

    /// <summary>Makes all ready; only the first call does.</summary>
    public void Initialize()
    {
        if (m_IsInitialized)
        {
            return;
        }

        m_IsInitialized = true;
        if (mainPlayableDirector is { } director)
        {
            director.PlaysAtStart = m_PlayOnAwake;
            director.Time = 0;
            director.Speed = m_PlayOnAwake ? 1 : 0;
            director.Evaluate();
            director.Play();
        }

        Bind();
    }

    public void Play()
    {
        Initialize();
        SetSpeed(1);
    }

    public void Pause() => SetSpeed(0);

    /// <summary>Shows the first moment, and holds it.</summary>
    public void Stop()
    {
        Initialize();
        time = 0;
        SetSpeed(0);
        mainPlayableDirector?.Evaluate();
    }

    /// <summary>Leaves the block that plays, and plays another from its start; without a name the present one.</summary>
    /// <param name="blockName">One that doesn't exist plays nothing.</param>
    /// <param name="onFinish">Called when playing has left it.</param>
    public void PlayBlock(string? blockName, Action? onFinish)
    {
        BlockBehaviour? current = GetCurrentBlock();
        if (string.IsNullOrEmpty(blockName))
        {
            current?.Play(onFinish);
            return;
        }

        if (current is not null && current.Name != blockName)
        {
            current.Skip();
        }

        GetBlock(blockName)?.Play(onFinish);
    }

    /// <summary>Goes to the end of a block, if it is the present one; without a name of that one.</summary>
    public void SkipBlock(string? blockName) => (string.IsNullOrEmpty(blockName) ? GetCurrentBlock() : GetBlock(blockName))?.Skip();

    /// <summary>The one that the present time lies in; of several, the one that began first.</summary>
    public BlockBehaviour? GetCurrentBlock() =>
        m_BlockBehaviours.Values.Where(block => time >= block.Start && time < block.End).MinBy(static block => block.Start);

    public BlockBehaviour? GetBlock(string displayName) => m_BlockBehaviours.GetValueOrDefault(displayName);

    /// <summary>The last one of a name counts.</summary>
    public void AddBlock(BlockBehaviour? block)
    {
        if (block is not null)
        {
            m_BlockBehaviours[block.Name] = block;
        }
    }

    protected override void OnCreate()
    {
        CreatePresetInstances();
        Initialize();
    }

    protected override void OnStart()
    {
        if (m_PlayOnAwake)
        {
            Play();
        }
    }

    private void SetSpeed(float speed)
    {
        if (mainPlayableDirector is { } director)
        {
            director.Speed = speed;
        }
    }
}
