using System;
using System.Collections.Generic;
using System.Numerics;
using App.Sequence.Battle.Effects;
using Engine;
using Fwk.Core;

namespace App.Sequence.Battle;

/// <summary>Draws what one finger strokes over a fight, and tells the stage of it and of the shapes that it makes.</summary>
public sealed class TouchController : Component
{
    private const int Nothing = -1;

    /// <summary>Pixels in a frame; a finger that moves less stands still.</summary>
    [Authored] private float m_Margin = 1;
    [Authored] private GameObject m_ScreenEffectPrefab = null!;

    private readonly Dictionary<string, PointCloudTemplate> m_TemplateDictionary = [];
    private PointCloudRecognizer m_Recognizer = null!;
    private ScreenEffect? m_ScreenEffect;
    private PointLineRenderer? m_PointLineRenderer;
    private PointCloudTemplate? m_Recognized;
    private int m_InputFingerIndex = Nothing;
    private float m_ElapsedTime;
    private double m_OffTime;

    /// <summary>A stroke has ended as a shape; gets its name and the points on the screen, which stay until the next stroke.</summary>
    public Action<string, List<Vector2>>? onCustomGesture { private get; set; }

    /// <summary>The finger is still down, and what it has drawn is like a shape; gets its name and how much, up to 1.</summary>
    public Action<string, float>? onCustomGestureCheck { private get; set; }

    /// <summary>Gets the place on the plane of the strokes, as all below.</summary>
    public Action<Vector3>? onFingerDown { private get; set; }

    public Action<Vector3>? onFingerMove { private get; set; }

    /// <summary>Gets for how many seconds it has stood still, too.</summary>
    public Action<float, Vector3>? onFingerStationary { private get; set; }

    public Action<Vector3>? onFingerUp { private get; set; }

    /// <summary>A finger is down that may become a stroke.</summary>
    public bool isDrawing => m_InputFingerIndex != Nothing;

    /// <summary>Switched off, it hears of no finger, and forgets the one that draws. Who begins a stroke meanwhile was early: it counts if it ends later.</summary>
    public void SetEnabled(bool enabled)
    {
        m_OffTime = Enabled && !enabled ? Time.Elapsed : m_OffTime;
        Enabled = enabled;
        if (enabled)
        {
            TakeUpStroke(m_Recognizer.Current);
        }
        else
        {
            m_InputFingerIndex = Nothing;
        }
    }

    /// <summary>Wipes the stroke away.</summary>
    public void ResetPath() => m_PointLineRenderer?.ResetPoint();

    public Vector3 GetWorldPosition(Vector2 screenPosition) => m_PointLineRenderer?.GetWorldPosition(screenPosition) ?? default;

    /// <summary>The middle of the plane of the strokes.</summary>
    public Transform? GetScreenCenter() => m_PointLineRenderer?.Transform;

    public void OnFingerDown(Finger finger)
    {
        if (!Enabled || m_InputFingerIndex != Nothing || Utilities.IsPointerOverEventSystem(finger.Id))
        {
            return;
        }

        m_InputFingerIndex = finger.Id;
        m_ElapsedTime = 0;
        m_Recognized = null;
        ResetPath();
        onFingerDown.Call(AddPoint(finger));
    }

    public void OnFingerMove(Finger finger)
    {
        TakeUpStroke(m_Recognizer.Current);
        if (!IsTracked(finger))
        {
            return;
        }

        if (finger.Delta.LengthSquared() < m_Margin * m_Margin)
        {
            OnFingerStationary(finger);
            return;
        }

        m_ElapsedTime = 0;
        onFingerMove.Call(AddPoint(finger));
        CheckCustomGesture();
    }

    public void OnFingerStationary(Finger finger)
    {
        if (!IsTracked(finger))
        {
            return;
        }

        m_ElapsedTime += Time.Delta;
        onFingerStationary.Call(m_ElapsedTime, GetWorldPosition(finger.Position));
        CheckCustomGesture();
    }

    public void OnFingerUp(Finger finger)
    {
        if (!IsTracked(finger))
        {
            return;
        }

        m_InputFingerIndex = Nothing;
        onFingerUp.Call(AddPoint(finger));
        if (Enabled && m_Recognized is { } shape && m_TemplateDictionary.ContainsKey(shape.Name))
        {
            onCustomGesture.Call(shape.Name, m_PointLineRenderer!.points);
        }

        if (!DebugSetting.displayInputLine)
        {
            m_PointLineRenderer?.Hide();
        }
    }

    /// <summary>Comes before anyone hears that the finger lifts: the stage shall hear of that first.</summary>
    public void OnCustomGesture(PointCloudGesture gesture)
    {
        TakeUpStroke(gesture);
        m_Recognized = gesture.RecognizedTemplate;
    }

    protected override void OnCreate()
    {
        m_ScreenEffect = Utilities.Instantiate<ScreenEffect>(m_ScreenEffectPrefab);
        m_PointLineRenderer = m_ScreenEffect?.pointLineRenderer;
        m_Recognizer = GetComponent<PointCloudRecognizer>()!;
        m_Recognizer.OnGesture.AddListener(OnCustomGesture);
        foreach (PointCloudTemplate template in m_Recognizer.Templates)
        {
            m_TemplateDictionary.Add(template.Name, template);
        }
    }

    protected override void OnUpdate()
    {
        IReadOnlyList<Finger> fingers = EngineHost.Current.Input.Fingers;
        for (int i = 0; i < fingers.Count; i++)
        {
            Finger finger = fingers[i];
            switch (finger.IsPretended ? FingerPhase.None : finger.Phase)
            {
                case FingerPhase.Started: OnFingerDown(finger); break;
                case FingerPhase.Updated: OnFingerMove(finger); break;
                case FingerPhase.Ended: OnFingerUp(finger); break;
            }
        }
    }

    protected override void OnDestroy()
    {
        (onCustomGesture, onCustomGestureCheck, onFingerDown, onFingerMove, onFingerStationary, onFingerUp) = (null, null, null, null, null, null);
        m_TemplateDictionary.Clear();
        m_PointLineRenderer = null;
        Utilities.SafeDestroy(ref m_ScreenEffect);
    }

    private bool IsTracked(Finger finger) => Enabled && finger.Id == m_InputFingerIndex;

    /// <summary>A stroke that began while this was off goes on as if it had been seen from the start.</summary>
    private void TakeUpStroke(PointCloudGesture? stroke)
    {
        if (m_InputFingerIndex != Nothing || stroke?.Finger is not { } finger || stroke.ElapsedTime >= Time.Elapsed - m_OffTime)
        {
            return;
        }

        OnFingerDown(finger);
        if (IsTracked(finger))
        {
            ResetPath();
            foreach (Vector2 point in stroke.Points)
            {
                m_PointLineRenderer?.AddPoint(point);
            }
        }
    }

    private Vector3 AddPoint(Finger finger) => m_PointLineRenderer?.AddPoint(finger.Position) ?? default;

    private void CheckCustomGesture()
    {
        // Whoever heard of the finger may have switched this off.
        if (Enabled && m_Recognizer.Current is { RecognizedTemplate: { } shape } gesture && m_TemplateDictionary.ContainsKey(shape.Name))
        {
            onCustomGestureCheck.Call(shape.Name, gesture.MatchScore);
        }
    }
}
