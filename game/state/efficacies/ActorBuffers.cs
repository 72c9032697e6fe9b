namespace App.Work;

/// <summary>Buffers on an actor's parameters.</summary>
public sealed class ParameterBuffer : EfficacyBuffer<ParameterFlag>
{
    protected override bool HasFlag(ParameterFlag e, ParameterFlag f) => (e & f) != 0;
}

/// <summary>Buffers on an actor's attribute attack or defence.</summary>
public sealed class AttributeBuffer : EfficacyBuffer<AttributeFlag>
{
    protected override bool HasFlag(AttributeFlag e, AttributeFlag f) => (e & f) != 0;
}

/// <summary>Buffers on an actor's defence against abnormal states.</summary>
public sealed class AbnormalBuffer : EfficacyBuffer<AbnormalFlag>
{
    protected override bool HasFlag(AbnormalFlag e, AbnormalFlag f) => (e & f) != 0;
}
