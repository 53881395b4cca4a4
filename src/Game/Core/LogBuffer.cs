using System.Text;

/// <summary>Keeps the newest bytes of a log, as many as fit in.</summary>
public sealed class LogBuffer(int capacity)
{
    private readonly byte[] _queue = new byte[capacity];
    private int _head;
    private int _tail;
    private int _count;

    public int Count() => _count;

    public int Capacity() => capacity;

    public bool IsFull() => _count == capacity;

    public bool IsEmpty() => _count == 0;

    /// <summary>The next byte is written into the last place.</summary>
    public bool IsTailTail() => _tail == capacity - 1;

    /// <summary>The oldest byte lies in the last place.</summary>
    public bool IsHeadTail() => _head == capacity - 1;

    /// <summary>Adds a byte, in place of the oldest one if there is no room.</summary>
    public void EnQueue(byte item)
    {
        _queue[_tail] = item;
        _tail = (_tail + 1) % capacity;
        if (IsFull())
            _head = _tail;
        else
            _count++;
    }

    public void EnQueue(string txt)
    {
        foreach (byte item in Encoding.UTF8.GetBytes(txt))
            EnQueue(item);
    }

    /// <summary>Takes everything out, the oldest first.</summary>
    public byte[] DeAllQueue()
    {
        byte[] all = [.. _queue[_head..], .. _queue[.._head]];
        Array.Resize(ref all, _count);
        Clear();
        return all;
    }

    public void Clear()
    {
        Array.Clear(_queue);
        _head = _tail = _count = 0;
    }
}
