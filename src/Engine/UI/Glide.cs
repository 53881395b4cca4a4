namespace Engine.UI;

/// <summary>How the content of a scroll view moves in one direction while no finger holds it.</summary>
internal sealed class Glide
{
    private const float WheelSeconds = 0.07f;

    // How strongly an elastic edge pulls, and how far a long frame may carry the content beyond it.
    private const float Pull = 12;
    private const float MostBeyond = 100;

    // Units a second, and units: less than this is rest.
    private const float SlowestSpeed = 5;
    private const float Nearly = 0.5f;

    private float _wheel;

    /// <summary>Units a second.</summary>
    public float Speed { get; private set; }

    /// <summary>In so many seconds a glide loses two thirds of its speed; 0: there is none.</summary>
    public float GlideSeconds { get; set; } = 0.5f;

    public void Stop() => (Speed, _wheel) = (0, 0);

    /// <summary>Learns the speed from a finger that moves the content.</summary>
    public void Follow(float moved, float seconds)
    {
        const float Attention = 30;
        if (seconds > 0)
            Speed = float.Lerp(Speed, moved / seconds, 1 - MathF.Exp(-Attention * seconds));
    }

    public void Push(float distance) => _wheel += distance;

    /// <summary>Where the content is after so many seconds.</summary>
    /// <param name="place">Where it is now.</param>
    /// <param name="least">The edge on one side.</param>
    /// <param name="most">The edge on the other.</param>
    /// <param name="edge">What happens there.</param>
    /// <param name="seconds">Of real time.</param>
    public float Move(float place, float least, float most, ScrollEdge edge, float seconds)
    {
        float inside = Math.Clamp(place, least, most);
        if (edge == ScrollEdge.Elastic && place != inside)
            return inside + SpringBack(place - inside, seconds);

        float next = place + TakeFromGlide(seconds);
        float turned = TakeFromWheel(seconds);
        return edge switch
        {
            ScrollEdge.Free => next + turned,
            ScrollEdge.Hard => Math.Clamp(next + turned, least, most),
            // The wheel stops at an edge; only a swing goes beyond it.
            _ when turned != 0 => Math.Clamp(next + turned, least, most),
            _ => Math.Clamp(next, least - MostBeyond, most + MostBeyond),
        };
    }

    /// <summary>A spring that comes to rest without swinging, worked out exactly, so a long frame does no harm.</summary>
    private float SpringBack(float beyond, float seconds)
    {
        _wheel = 0;
        float push = Speed + (Pull * beyond);
        float fade = MathF.Exp(-Pull * seconds);
        Speed = (Speed - (Pull * push * seconds)) * fade;
        float left = (beyond + (push * seconds)) * fade;
        if (MathF.Abs(left) > Nearly || MathF.Abs(Speed) > SlowestSpeed * Pull)
            return left;
        Speed = 0;
        return 0;
    }

    private float TakeFromGlide(float seconds)
    {
        if (MathF.Abs(Speed) < SlowestSpeed || GlideSeconds <= 0)
            return Speed = 0;
        float fade = MathF.Exp(-seconds / GlideSeconds);
        float distance = Speed * GlideSeconds * (1 - fade);
        Speed *= fade;
        return distance;
    }

    private float TakeFromWheel(float seconds)
    {
        float distance = MathF.Abs(_wheel) < Nearly ? _wheel : _wheel * (1 - MathF.Exp(-seconds / WheelSeconds));
        _wheel -= distance;
        return distance;
    }
}
