using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Engine.Backends;

/// <summary>Draws quads with OpenGL: all corners go to the graphics card at once, and each batch draws its range of them.</summary>
internal sealed unsafe class QuadRenderer : IDisposable
{
    // Where there is no graphics card, Mesa's software driver draws. It fills rectangles several times faster than anything else, but on
    // conditions that are easily broken without noticing. Each stands where "Mesa" is named here; "benchmarks/run OneCore" shows a broken one.

    /// <summary>Mesa cuts a longer draw in the middle of a rectangle, and from there on sees triangles only.</summary>
    private const int QuadsInDraw = 170;

    private const uint InAllChannels = 0x01010101;

    private const string VertexShader = """
        layout(location = 0) in vec2 place;
        layout(location = 1) in vec2 texturePlace;
        layout(location = 2) in vec4 color;
        layout(location = 3) in vec4 look;
        uniform vec2 window;
        out vec2 at;
        out vec4 cover;
        // All corners have the same, but "flat" would make Mesa draw triangles.
        out vec4 light;
        void main()
        {
            // Exchanged here and back where they are read, because Mesa from 25 on takes the fast way only for a place put together from two numbers.
            at = texturePlace.yx;
            cover = color;
            light = look;
            // Drivers round to such steps anyway, but what lies half way Mesa rounds to one side for rectangles and to the other for
            // triangles, and where one of each meet, a line of pixels would stay open.
            vec2 rounded = floor(place * 256.0 + 0.5) / 256.0;
            gl_Position = vec4(rounded * 2.0 / window - 1.0, 0.0, 1.0);
        }
        """;

    // PixelMath.TurnHue and Shade do the same on the processor.
    private const string PixelShader = """
        in vec2 at;
        in vec4 cover;
        in vec4 light;
        uniform sampler2D image;
        uniform vec3 hue;
        out vec4 pixel;
        void main()
        {
            vec4 painted = texture(image, at.yx);
        #ifdef PLAIN
            // With any further step Mesa takes the slow way, or the fast one with wrong colours: 22.3 does so if this is multiplied by "cover".
            pixel = painted;
        #else
        #ifdef TURNS_HUE
            painted.rgb = clamp(painted.rgb * hue.x + painted.gbr * hue.y + painted.brg * hue.z, 0.0, painted.a);
        #endif
            float brightness = dot(painted.rgb, vec3(0.30, 0.59, 0.11));
            painted.rgb = mix(painted.rgb, vec3(brightness), light.a);
            painted *= cover;
            painted.rgb = min(painted.rgb + light.rgb * painted.a, max(painted.rgb, vec3(painted.a)));
            pixel = painted;
        #endif
        }
        """;

    private readonly GL _gl;
    private readonly Shading _plain;

    // What the game paints itself. The smaller copies are made here: software drivers need half a second for their first.
    private readonly Dictionary<int, MemoryTexture> _copies = [];
    private readonly HashSet<int> _changed = [];
    private readonly HashSet<int> _withoutRoom = [];

    // Mesa fills fast only from a texture without smaller copies, so each of these has a texture of its own.
    // Masks have all in one, because they are never plain; and of them the card keeps one channel only.
    private readonly Dictionary<int, uint[]> _smaller = [];
    private byte[] _cover = [];
    private Corner[] _corners = [];
    private Batch[] _batches = [];
    private int _cornerCount;
    private int _batchCount;
    private (int Width, int Height) _window;

    // Compiled when something that is not plain is first drawn. A software driver would pay for their lines in every pixel of every frame.
    private Shading? _withLooks;
    private Shading? _turningHue;
    private bool _isPlain;
    private float _hue;

    public QuadRenderer(GL gl)
    {
        _gl = gl;
        _plain = MakeProgram("PLAIN");

        gl.BindVertexArray(gl.GenVertexArray());
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, gl.GenBuffer());
        DescribeCorner();
        gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, gl.GenBuffer());
        gl.BufferData<ushort>(BufferTargetARB.ElementArrayBuffer, TwoTrianglesForEachQuad(), BufferUsageARB.StaticDraw);

        gl.PixelStore(PixelStoreParameter.UnpackAlignment, 1);
        gl.Enable(EnableCap.Blend);
        gl.BlendFunc(BlendingFactor.One, BlendingFactor.OneMinusSrcAlpha);
        gl.Enable(EnableCap.ScissorTest);
    }

    public (int Quads, int Batches, double Layers) Drawn => (_cornerCount / 4, _batchCount, Overdraw.Of(_corners.AsSpan(0, _cornerCount), _window));

    public int CreateTexture(int width, int height, bool repeat, bool isMask)
    {
        var texture = (int)_gl.GenTexture();
        if (!isMask)
            _gl.GenTextures(_smaller[texture] = new uint[Batch.SmallestLevel]);
        for (int level = 0; level <= Batch.SmallestLevel; level++)
        {
            Set(TextureParameterName.TextureMaxLevel, Bind(texture, level));
            Set(TextureParameterName.TextureMinFilter, (int)GLEnum.LinearMipmapNearest);
            Set(TextureParameterName.TextureMagFilter, (int)GLEnum.Linear);
            Set(TextureParameterName.TextureWrapS, (int)(repeat ? GLEnum.Repeat : GLEnum.ClampToEdge));
            Set(TextureParameterName.TextureWrapT, (int)(repeat ? GLEnum.Repeat : GLEnum.ClampToEdge));
            _gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureLodBias, 0.5f - MathF.Log2(Batch.MostShrunk));
        }
        if (isMask)
        {
            foreach (TextureParameterName channel in (ReadOnlySpan<TextureParameterName>)[TextureParameterName.TextureSwizzleR, TextureParameterName.TextureSwizzleG, TextureParameterName.TextureSwizzleB, TextureParameterName.TextureSwizzleA])
                Set(channel, (int)GLEnum.Red);
        }
        _copies[texture] = new MemoryTexture(width, height, repeat);
        _withoutRoom.Add(texture);
        return texture;

        void Set(TextureParameterName name, int value) => _gl.TexParameter(TextureTarget.Texture2D, name, value);
    }

    public void UpdateTexture(int texture, int x, int y, int width, int height, ReadOnlySpan<byte> rgba)
    {
        _copies[texture].Update(x, y, width, height, rgba);
        _changed.Add(texture);
    }

    public void DeleteTexture(int texture)
    {
        _gl.DeleteTexture((uint)texture);
        if (_smaller.Remove(texture, out uint[]? smaller))
            _gl.DeleteTextures(smaller);
        _copies.Remove(texture);
        _changed.Remove(texture);
        _withoutRoom.Remove(texture);
    }

    /// <summary>Takes a rectangle of a texture, or of one of its smaller copies.</summary>
    public void Fill(int texture, int level, int x, int y, int width, ReadOnlySpan<uint> rgba)
    {
        bool isMask = IsMask(texture);
        if (_withoutRoom.Remove(texture))
            MakeRoom(texture, _copies[texture], isMask ? InternalFormat.R8 : InternalFormat.Rgba);
        level = Bind(texture, level);
        var height = (uint)(rgba.Length / width);
        if (isMask)
            _gl.TexSubImage2D(TextureTarget.Texture2D, level, x, y, (uint)width, height, PixelFormat.Red, PixelType.UnsignedByte, CoverOf(rgba));
        else
            _gl.TexSubImage2D(TextureTarget.Texture2D, level, x, y, (uint)width, height, PixelFormat.Rgba, PixelType.UnsignedByte, rgba);
    }

    /// <summary>What these textures hold now.</summary>
    public Dictionary<int, MemoryTexture> CopyTextures(IEnumerable<int> textures)
    {
        UploadChanged();
        return textures.Distinct().ToDictionary(static texture => texture, texture =>
        {
            MemoryTexture size = _copies[texture];
            var copy = new MemoryTexture(size.Width, size.Height, size.Repeats);
            _gl.BindTexture(TextureTarget.Texture2D, (uint)texture);
            Span<uint> pixels = copy.Copy(0).Pixels;
            _gl.GetTexImage(TextureTarget.Texture2D, 0, PixelFormat.Rgba, PixelType.UnsignedByte, pixels);
            if (IsMask(texture))
            {
                foreach (ref uint pixel in pixels)
                    pixel = (pixel & byte.MaxValue) * InAllChannels;
            }
            return copy;
        });
    }

    /// <summary>Takes over what a frame shows; false if it looks like the one before.</summary>
    public bool Record(ReadOnlySpan<Corner> corners, ReadOnlySpan<Batch> batches, (int Width, int Height) window)
    {
        if (_changed.Count == 0
            && window == _window
            && batches.SequenceEqual(_batches.AsSpan(0, _batchCount))
            && AreSame(corners, _corners.AsSpan(0, _cornerCount)))
        {
            return false;
        }
        if (_corners.Length < corners.Length)
            _corners = new Corner[corners.Length * 2];
        if (_batches.Length < batches.Length)
            _batches = new Batch[batches.Length * 2];
        corners.CopyTo(_corners);
        batches.CopyTo(_batches);
        (_cornerCount, _batchCount, _window) = (corners.Length, batches.Length, window);
        return true;
    }

    public void Draw()
    {
        UploadChanged();
        _gl.Viewport(0, 0, (uint)_window.Width, (uint)_window.Height);
        _gl.Scissor(0, 0, (uint)_window.Width, (uint)_window.Height);
        _gl.ClearColor(0, 0, 0, 1);
        _gl.Clear(ClearBufferMask.ColorBufferBit);
        if (_cornerCount == 0)
            return;

        UseShading(isPlain: true, hue: 0);
        _gl.BufferData<Corner>(BufferTargetARB.ArrayBuffer, _corners.AsSpan(0, _cornerCount), BufferUsageARB.StreamDraw);
        foreach (ref readonly Batch batch in _batches.AsSpan(0, _batchCount))
            Draw(batch);
    }

    /// <summary>What was drawn but not yet shown.</summary>
    public Picture ReadPixels()
    {
        (int width, int height) = _window;
        int rowLength = width * sizeof(uint);
        byte[] upwards = new byte[height * rowLength];
        byte[] pixels = new byte[upwards.Length];
        _gl.ReadPixels<byte>(0, 0, (uint)width, (uint)height, PixelFormat.Rgba, PixelType.UnsignedByte, upwards);
        for (int y = 0; y < height; y++)
            upwards.AsSpan((height - 1 - y) * rowLength, rowLength).CopyTo(pixels.AsSpan(y * rowLength));
        return new Picture(width, height, pixels);
    }

    public void Dispose() => _gl.Dispose();

    /// <summary>Compares bytes, many at a time; half a megabyte of corners is looked through in every frame.</summary>
    private static bool AreSame<T>(ReadOnlySpan<T> a, ReadOnlySpan<T> b)
        where T : unmanaged => MemoryMarshal.AsBytes(a).SequenceEqual(MemoryMarshal.AsBytes(b));

    private static ushort[] TwoTrianglesForEachQuad()
    {
        int[] corners = [0, 1, 2, 0, 2, 3];
        ushort[] indices = new ushort[QuadsInDraw * corners.Length];
        for (int i = 0; i < indices.Length; i++)
            indices[i] = (ushort)((i / corners.Length * 4) + corners[i % corners.Length]);
        return indices;
    }

    private void Draw(in Batch batch)
    {
        const int CornersInDraw = QuadsInDraw * 4;
        if (batch.ClipWidth <= 0 || batch.ClipHeight <= 0)
            return;
        if (batch.IsPlain != _isPlain || batch.Hue != _hue)
            UseShading(batch.IsPlain, batch.Hue);
        _gl.Scissor(batch.ClipX, batch.ClipY, (uint)batch.ClipWidth, (uint)batch.ClipHeight);
        Bind(batch.Texture, batch.Level);
        int end = batch.First + batch.Count;
        for (int first = batch.First; first < end; first += CornersInDraw)
        {
            int indices = Math.Min(end - first, CornersInDraw) / 4 * 6;
            _gl.DrawElementsBaseVertex(PrimitiveType.Triangles, (uint)indices, DrawElementsType.UnsignedShort, null, first);
        }
    }

    private void UseShading(bool isPlain, float hue)
    {
        (_isPlain, _hue) = (isPlain, hue);
        Shading shading = hue != 0 ? _turningHue ??= MakeProgram("TURNS_HUE") : isPlain ? _plain : _withLooks ??= MakeProgram("LOOKS");
        _gl.UseProgram(shading.Program);
        _gl.Uniform2(shading.Window, (float)_window.Width, _window.Height);
        if (hue != 0)
            _gl.Uniform3(shading.Hue, PixelMath.HueShares(hue));
    }

    private bool IsMask(int texture) => !_smaller.ContainsKey(texture);

    /// <summary>Binds what holds a copy of a texture, and tells its level there.</summary>
    private int Bind(int texture, int level)
    {
        bool isApart = level > 0 && !IsMask(texture);
        _gl.BindTexture(TextureTarget.Texture2D, isApart ? _smaller[texture][level - 1] : (uint)texture);
        return isApart ? 0 : level;
    }

    /// <summary>Done as late as can be, because a software driver clears all that memory at once.</summary>
    private void MakeRoom(int texture, MemoryTexture size, InternalFormat format)
    {
        for (int level = 0; level <= Batch.SmallestLevel; level++)
        {
            (uint width, uint height) = ((uint)Math.Max(1, size.Width >> level), (uint)Math.Max(1, size.Height >> level));
            // Blue first, as in the window: Mesa fills fast only from such a texture, and makes one only for a format without a size, never for RGBA8.
            _gl.TexImage2D(TextureTarget.Texture2D, Bind(texture, level), format, width, height, 0, PixelFormat.Bgra, PixelType.UnsignedByte, null);
        }
    }

    /// <summary>One channel, because all are the same.</summary>
    private ReadOnlySpan<byte> CoverOf(ReadOnlySpan<uint> white)
    {
        if (_cover.Length < white.Length)
            _cover = new byte[white.Length * 2];
        for (int i = 0; i < white.Length; i++)
            _cover[i] = (byte)white[i];
        return _cover.AsSpan(0, white.Length);
    }

    private void UploadChanged()
    {
        foreach (int texture in _changed)
            Upload(texture);
        _changed.Clear();
    }

    private void Upload(int texture)
    {
        MemoryTexture copy = _copies[texture];
        copy.MakeSmallerCopies();
        for (int i = 0; i <= Batch.SmallestLevel; i++)
        {
            MemoryTexture.Level level = copy.Copy(i);
            Fill(texture, i, 0, 0, level.Width, level.Pixels);
        }
    }

    private void DescribeCorner()
    {
        uint size = (uint)Unsafe.SizeOf<Corner>();
        Describe(0, 2, VertexAttribPointerType.Float, 0);
        Describe(1, 2, VertexAttribPointerType.Float, 8);
        Describe(2, 4, VertexAttribPointerType.UnsignedByte, 16);
        Describe(3, 4, VertexAttribPointerType.UnsignedByte, 20);

        void Describe(uint location, int values, VertexAttribPointerType type, int offset)
        {
            _gl.EnableVertexAttribArray(location);
            _gl.VertexAttribPointer(location, values, type, normalized: type == VertexAttribPointerType.UnsignedByte, size, (void*)offset);
        }
    }

    private Shading MakeProgram(string kind)
    {
        uint program = _gl.CreateProgram();
        Attach(ShaderType.VertexShader, VertexShader);
        Attach(ShaderType.FragmentShader, PixelShader);
        _gl.LinkProgram(program);
        if (_gl.GetProgram(program, ProgramPropertyARB.LinkStatus) == 0)
            throw new NoWindowException($"The graphics driver cannot draw the game: {_gl.GetProgramInfoLog(program)}");
        return new Shading(program, _gl.GetUniformLocation(program, "window"), _gl.GetUniformLocation(program, "hue"));

        void Attach(ShaderType type, string source)
        {
            uint shader = _gl.CreateShader(type);
            _gl.ShaderSource(shader, $"#version 330 core\n#define {kind}\n{source}");
            _gl.CompileShader(shader);
            if (_gl.GetShader(shader, ShaderParameterName.CompileStatus) == 0)
                throw new NoWindowException($"The graphics driver cannot draw the game: {_gl.GetShaderInfoLog(shader)}");
            _gl.AttachShader(program, shader);
            _gl.DeleteShader(shader);
        }
    }

    /// <summary>A compiled program and where its uniforms are.</summary>
    private readonly record struct Shading(uint Program, int Window, int Hue);
}
