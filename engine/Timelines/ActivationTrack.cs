namespace Engine;

/// <summary>Its object is switched on during clips and off between them. What lasts to the end of the timeline stays on.</summary>
public sealed class ActivationTrack : TimelineTrack<TimelineClip>
{
    protected internal override void OnEvaluate(double from, double to)
    {
        bool isOn = false;
        for (int i = 0; i < Clips.Count; i++)
        {
            isOn |= Clips[i].Contains(to) || (to >= Clips[i].End && Clips[i].End >= Director.Timeline!.Length);
        }

        GameObject? target = Target as GameObject ?? (Target as Component)?.GameObject;
        target?.SetActive(isOn);
    }
}
