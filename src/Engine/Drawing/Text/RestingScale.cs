namespace Engine.Drawing.Text;

/// <summary>Decides for which scale a text is painted. While it is being scaled it keeps its letters; they are made anew once it rests.</summary>
internal struct RestingScale
{
    private const int FramesUntilRest = 3;

    /// <summary>Some bubbles breathe as long as they are open. A frame changes their scale by a smaller share than this.</summary>
    private const float Breath = 0.005f;

    private float _seen;
    private int _frames;

    /// <summary>Pixels for one unit; 0 before the first time.</summary>
    public float Painted { get; private set; }

    /// <summary>True if the text must be painted for another scale than before.</summary>
    /// <param name="now">At which it is shown in this frame.</param>
    /// <param name="label">Whose text it is.</param>
    public bool Follow(float now, Label label)
    {
        float change = MathF.Abs(now - _seen);
        _frames = change <= now * Breath ? _frames + 1 : 0;
        _seen = now;
        if (Painted > 0 && (now == Painted || _frames < FramesUntilRest))
            return false;
        Canvas? canvas = Canvas.Around(label.Transform);
        Camera eye = canvas == null ? Camera.Window : canvas.Eye;
        float full = eye.View.M11;
        // What is seen for the first time may just be popping in, however small, and will soon have its full size.
        bool isOpening = Painted == 0 && now < 2 * full;
        float rest = isOpening || now == 0 ? full : now;
        bool isExact = eye == Camera.Window && (Painted == 0 || change == 0);
        float wanted = isExact ? rest : InSteps(rest);
        if (wanted == Painted)
            return false;
        Painted = wanted;
        return true;
    }

    /// <summary>A zoom and a breath have endless scales; a few steps are sharp enough, and their letters can be kept.</summary>
    private readonly float InSteps(float scale)
    {
        const float StepsToDouble = 6;
        // A little more than half a step, so that no breath goes back and forth between two.
        const float StepsToStay = 0.75f;
        float step = MathF.Log2(MathF.Max(scale, 0.01f)) * StepsToDouble;
        bool isNear = MathF.Abs(step - (MathF.Log2(Painted) * StepsToDouble)) < StepsToStay;
        return isNear ? Painted : MathF.Pow(2, MathF.Round(step) / StepsToDouble);
    }
}
