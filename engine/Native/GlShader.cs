/*
 * Builds a whole GLSL program around a shader's own source and sets its uniforms before each
 * batch. The constructor joins the shared text, the aliases and the shader's functions, compiles
 * them and looks up the uniforms. Of keeps the result in shader.Uploaded for one Graphics. Use
 * then sends only what differs from the last call, which works because a program keeps its uniform
 * values while others draw. The object numbers it reads are those that GlObjects binds.
 */
using System;
using System.Numerics;
using System.Text;
using Silk.NET.OpenGL;

namespace Engine.Native;

/// <summary>A shader compiled for the graphics card, between the parts that all shaders share.</summary>
internal sealed class GlShader : IDisposable
{
    /// <summary>The texture unit of the objects' numbers; the shader's own textures follow it.</summary>
    public const int ObjectsUnit = 0;

    /// <summary>What both stages know of the camera and the air.</summary>
    private const string Scene = """
        uniform vec4 u_scene[5];
        #define lightWay u_scene[0].xyz
        #define eyeRight u_scene[1].xyz
        #define eyeUp u_scene[2].xyz
        #define eyeForward u_scene[3].xyz

        """;

    private const string Vertex = """
        layout(location = 0) in vec3 a_position;
        layout(location = 1) in vec3 a_normal;
        layout(location = 2) in vec2 a_uv;
        layout(location = 3) in vec4 a_color;
        layout(location = 4) in uint a_node;
        uniform mat4 u_viewProjection;
        uniform samplerBuffer u_objects;
        uniform int u_first;
        uniform bool u_hasNodes;
        out vec2 uv;
        out vec4 color;
        out vec3 normal;
        out vec3 world;
        out vec3 local;
        int copy;

        """;

    /// <summary>
    /// An instance finds its object by whole division: with u_first 10, COPIES 2 and OBJECT_SIZE 5,
    /// instance 3 reads from texel 15 and is copy 1. Texels x, y and z are the rows of its
    /// placement. With nodes, the object's first number says where the nodes begin, four texels
    /// each, the fourth being a colour. The cross products keep normals upright under uneven
    /// scaling, but not at unit length. The constructor adds the end of main.
    /// </summary>
    private const string VertexMain = """
        void main()
        {
            int object = u_first + gl_InstanceID / COPIES * OBJECT_SIZE;
            copy = gl_InstanceID % COPIES;
            int place = object;
            color = a_color;
            if (u_hasNodes)
            {
                place = int(texelFetch(u_objects, object).x) + int(a_node) * 4;
                color *= texelFetch(u_objects, place + 3);
            }
            vec4 x = texelFetch(u_objects, place);
            vec4 y = texelFetch(u_objects, place + 1);
            vec4 z = texelFetch(u_objects, place + 2);
            vec4 position = vec4(a_position, 1);
            world = vec3(dot(x, position), dot(y, position), dot(z, position));
            normal = a_normal * mat3(cross(y.xyz, z.xyz), cross(z.xyz, x.xyz), cross(x.xyz, y.xyz));
            local = a_position;
            uv = a_uv;

        """;

    /// <summary>
    /// The haze grows in steps. If it begins at 10, grows by 0.01 and has 4 steps, a depth of 40
    /// gives 0.3, which is rounded to 0.25 and then multiplied by the haze colour's alpha.
    /// </summary>
    private const string Fragment = """
        in vec2 uv;
        in vec4 color;
        in vec3 normal;
        in vec3 world;
        in vec3 local;
        uniform vec3 sceneLight;
        out vec4 o_color;

        vec3 inHaze(vec3 seen)
        {
            float far = clamp((1.0 / gl_FragCoord.w - u_scene[0].w) * u_scene[1].w, 0.0, 1.0);
            return mix(seen, u_scene[4].rgb, floor(far * u_scene[2].w + 0.5) / u_scene[2].w * u_scene[4].a);
        }

        """;

    private readonly Graphics m_Graphics;
    /// <summary>
    /// Null when compiling failed; the uniform places below then stay 0 and Use returns before it
    /// needs them.
    /// </summary>
    private readonly GlProgram? m_Program;
    private readonly int m_ViewProjection;
    private readonly int m_Scene;
    private readonly int m_Light;
    private readonly int m_First;
    private readonly int m_HasNodes;
    private int m_Frame;
    private int m_Layer;
    /// <summary>
    /// Null until the first batch, so that the uniform is set at least once.
    /// </summary>
    private bool? m_HadNodes;

    private GlShader(Graphics graphics, Shader shader)
    {
        m_Graphics = graphics;
        StringBuilder vertex = new($"#define OBJECT_SIZE {shader.ObjectSize}\n#define COPIES {shader.Copies}\n{Scene}{Vertex}");
        StringBuilder fragment = new((shader.IsBlended ? "#define SEE_THROUGH\n" : "") + Scene + Fragment);
        for (int i = 0; i < shader.Aliases.Count; i++)
        {
            // An alias is the text after #define, and must name the value of its own position:
            // "tint value0.rgb" as the first one lets the source write tint. Flat, because the
            // value is the same for the whole object.
            vertex.Append($"flat out vec4 value{i};\n#define {shader.Aliases[i]}\n");
            fragment.Append($"flat in vec4 value{i};\n#define {shader.Aliases[i]}\n");
        }

        // Corners comes before main because it has to declare move, which main calls. The #line
        // makes the compiler's messages count from the shader's own first line.
        vertex.Append(shader.Corners is null ? "" : $"#line 1\n{shader.Corners}\n").Append(VertexMain);
        for (int i = 0; i < shader.Aliases.Count; i++)
        {
            // The object's first three texels are taken by its placement, so alias 0 is read from
            // texel 3 and alias 1 from texel 4.
            vertex.Append($"    value{i} = texelFetch(u_objects, object + {3 + i});\n");
        }

        vertex.Append(shader.Corners is null ? "" : "    world = move(world);\n").Append("    gl_Position = u_viewProjection * vec4(world, 1);\n}\n");
        // The shader's source has to define shade(), whose result becomes the pixel.
        fragment.Append("#line 1\n").Append(shader.Source).Append("\nvoid main() { o_color = shade(); }\n");
        try
        {
            m_Program = new GlProgram(graphics, shader.Name, vertex.ToString(), fragment.ToString());
        }
        catch (InvalidOperationException exception)
        {
            // The faulty copy is still kept by Of, so the error is logged once and not at every
            // draw.
            Log.Error(exception.Message);
            return;
        }

        m_ViewProjection = m_Program.Find("u_viewProjection");
        m_Scene = m_Program.Find("u_scene");
        m_Light = m_Program.Find("sceneLight");
        m_First = m_Program.Find("u_first");
        m_HasNodes = m_Program.Find("u_hasNodes");
        m_Program.SetSampler("u_objects", ObjectsUnit);
        for (int i = 0; i < shader.Textures.Count; i++)
        {
            // The first texture gets unit 1, the second unit 2; whoever binds them must keep this
            // order.
            m_Program.SetSampler(shader.Textures[i], ObjectsUnit + 1 + i);
        }
    }

    /// <summary>The card's copy, compiled when it is first asked for.</summary>
    public static GlShader Of(Shader shader, Graphics graphics)
    {
        if (shader.Uploaded is not GlShader uploaded || uploaded.m_Graphics != graphics)
        {
            shader.Uploaded = uploaded = new GlShader(graphics, shader);
        }

        return uploaded;
    }

    /// <summary>Makes it the one that draws; false when it is faulty, which was logged.</summary>
    /// <param name="list">What is being drawn.</param>
    /// <param name="drawing">The number of that drawing: the camera is set once in each.</param>
    /// <param name="batch">What comes next.</param>
    public bool Use(DrawList list, int drawing, in Batch batch)
    {
        if (m_Program is null)
        {
            return false;
        }

        // Uniforms go to the program in use, so this comes before all that is set below.
        m_Program.Use();
        GL gl = m_Graphics.Api;
        if (m_Frame != drawing)
        {
            m_Frame = drawing;
            m_Program.Set(m_ViewProjection, list.ViewProjection);
            m_Program.Set(m_Scene, list.Scene);
            // No batch has this layer, so the light is sent again: the new list may have another
            // one for the same layer.
            m_Layer = -1;
        }

        if (m_Layer != batch.Layer)
        {
            m_Layer = batch.Layer;
            Vector3 light = list.Light[m_Layer];
            gl.Uniform3(m_Light, light.X, light.Y, light.Z);
        }

        if (m_HadNodes != batch.Look.Mesh.HasNodes)
        {
            m_HadNodes = batch.Look.Mesh.HasNodes;
            gl.Uniform1(m_HasNodes, m_HadNodes.Value ? 1 : 0);
        }

        gl.Uniform1(m_First, batch.First);
        return true;
    }

    public void Dispose()
    {
        if (!m_Graphics.IsDisposed)
        {
            m_Program?.Dispose();
        }
    }
}
