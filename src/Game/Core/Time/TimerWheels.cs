namespace Quillmere;

/// <summary>
/// Finds the timers that are due without looking at the others. The finest wheel has a slot for each tick. A timer that
/// lies further ahead waits on a coarser wheel and moves to a finer one when its slot comes round.
/// </summary>
internal sealed class TimerWheels
{
    /// <summary>Milliseconds: two and a half years, just short of a whole turn of the coarsest wheel.</summary>
    public const float LongestDelay = 8e10f;

    /// <summary>Milliseconds.</summary>
    private const int TickLength = 20;
    private const int Wheels = 4;

    private readonly Wheel[] _wheels = new Wheel[Wheels];
    private long _ticks;

    public TimerWheels()
    {
        long slotLength = TickLength;
        for (int i = 0; i < Wheels; i++)
        {
            _wheels[i] = new Wheel(slotLength);
            slotLength *= Wheel.Slots;
        }
    }

    /// <summary>Lets a timer wait for its deadline. It comes with the next tick at the earliest, also if it is late.</summary>
    public void Add(Timer timer, long deadline, long now)
    {
        timer.Deadline = deadline;
        long delay = Math.Max(0, deadline - now);
        int i = 0;
        while (i < Wheels - 1 && delay >= _wheels[i].Range)
            i++;
        Wheel wheel = _wheels[i];
        long ahead = (delay + TickLength - wheel.SlotLength) / wheel.SlotLength;
        timer.Slot = wheel[(int)((wheel.Head + ahead) % Wheel.Slots)];
        timer.Slot.Add(timer);
    }

    /// <summary>Moves all timers of the ticks until now to the end of <paramref name="due"/>, in order.</summary>
    public void TurnTo(long now, List<Timer> due)
    {
        for (; _ticks < now / TickLength; _ticks++)
        {
            List<Timer> slot = _wheels[0].Next();
            foreach (Timer timer in slot)
                timer.Slot = null;
            due.AddRange(slot);
            slot.Clear();
            for (int i = 0; _wheels[i].IsRound(); i++)
            {
                if (i == Wheels - 1)
                    break;
                // The time of this tick, not of the frame: a long frame has many ticks, and its end would make timers fire too early.
                Refine(_wheels[i + 1].Next(), (_ticks + 1) * TickLength);
            }
        }
    }

    private void Refine(List<Timer> slot, long now)
    {
        // The slot does not change during the loop: it has just passed, so no timer is put back into it.
        foreach (Timer timer in slot)
            Add(timer, timer.Deadline, now);
        slot.Clear();
    }

    private sealed class Wheel
    {
        public const int Slots = 256;

        private readonly List<Timer>[] _slots = new List<Timer>[Slots];

        public Wheel(long slotLength)
        {
            SlotLength = slotLength;
            for (int i = 0; i < Slots; i++)
                _slots[i] = [];
        }

        /// <summary>Milliseconds.</summary>
        public long SlotLength { get; }

        public long Range => SlotLength * Slots;

        /// <summary>The slot that comes next; <see cref="Slots"/> at the end of a round.</summary>
        public int Head { get; private set; }

        public List<Timer> this[int slot] => _slots[slot];

        public List<Timer> Next() => _slots[Head++];

        /// <summary>The round is over, and a new one begins.</summary>
        public bool IsRound()
        {
            if (Head < Slots)
                return false;
            Head = 0;
            return true;
        }
    }
}
