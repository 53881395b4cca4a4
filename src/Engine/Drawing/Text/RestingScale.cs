namespace Engine.Drawing.Text;

/// <summary>Decides for which scale a text is painted. While it is being scaled it keeps its letters; they are made anew once it rests.</summary>
internal struct RestingScale
{
    private const int FramesUntilRest = 3;

    private float _seen;
    private int _frames;

    /// <summary>Pixels for one unit; 0 before the first time.</summary>
    public float Painted { get; private set; }

    /// <summary>True if the text must be painted for another scale than before.</summary>
    /// <param name="now">At which it is shown in this frame.</param>
    /// <param name="label">Whose text it is.</param>
    public bool Follow(float now, Label label)
    {
        _frames = now == _seen ? _frames + 1 : 0;
        _seen = now;
        if (Painted > 0 && (now == Painted || _frames < FramesUntilRest))
            return false;
        Canvas? canvas = Canvas.Around(label.Transform);
        float wanted = canvas == null || canvas.Eye == Camera.Window ? InWindow(now) : OnBoard(now);
        if (wanted == Painted)
            return false;
        Painted = wanted;
        return true;
    }

    /// <summary>What is seen for the first time may just be popping in, however small, and will soon have its full size.</summary>
    private readonly float InWindow(float now)
    {
        float full = Screen.Ratio;
        bool isOpening = Painted == 0 && now < 2 * full;
        return isOpening || now == 0 ? full : now;
    }

    /// <summary>A zoom has endless scales; a few steps are sharp enough, and their letters can be kept.</summary>
    private static float OnBoard(float now)
    {
        const float StepsToDouble = 6;
        return MathF.Pow(2, MathF.Round(MathF.Log2(MathF.Max(now, 0.01f)) * StepsToDouble) / StepsToDouble);
    }
}
