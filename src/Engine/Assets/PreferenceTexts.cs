using System.Buffers;
using System.Text;

namespace Engine.Assets;

/// <summary>
/// Texts by key, held as they stand in the file. A new text takes the room of the old one: the record of an island is long
/// and changes with each move, and its old texts would fill the memory faster than it is tidied.
/// </summary>
internal sealed class PreferenceTexts
{
    private readonly OrderedDictionary<string, Room> _rooms = [];
    private readonly ArrayBufferWriter<byte> _newText = new();

    public int Count => _rooms.Count;

    public IReadOnlyCollection<string> Keys => _rooms.Keys;

    public string this[string key]
    {
        get => Encoding.UTF8.GetString(BytesOf(key));
        set => Set(key, value);
    }

    public bool Has(string key) => _rooms.ContainsKey(key);

    public string Get(string key, string otherwise) => Has(key) ? this[key] : otherwise;

    public ReadOnlySpan<byte> BytesOf(string key) => _rooms[key].Text;

    /// <summary>False if the same text stood there already.</summary>
    public bool Set(string key, string text)
    {
        _newText.ResetWrittenCount();
        Encoding.UTF8.GetBytes(text, _newText);
        return Set(key, _newText.WrittenSpan);
    }

    /// <summary>Sets a record, as <see cref="Json.Write(object)"/> would write it.</summary>
    /// <inheritdoc cref="Set(string, string)"/>
    public bool SetRecord(string key, object record)
    {
        // Written beside the old text, which stays if this throws.
        _newText.ResetWrittenCount();
        Json.Write(record, _newText);
        return Set(key, _newText.WrittenSpan);
    }

    /// <inheritdoc cref="Set(string, string)"/>
    public bool Set(string key, ReadOnlySpan<byte> text)
    {
        if (!_rooms.TryGetValue(key, out Room? room))
            _rooms[key] = room = new Room();
        else if (room.Text.SequenceEqual(text))
            return false;
        room.Put(text);
        return true;
    }

    public bool Remove(string key) => _rooms.Remove(key);

    public void Clear() => _rooms.Clear();

    public PreferenceTexts Copy()
    {
        var copy = new PreferenceTexts();
        foreach (string key in Keys)
            copy.Set(key, BytesOf(key));
        return copy;
    }

    private sealed class Room
    {
        private byte[] _bytes = [];
        private int _length;

        public ReadOnlySpan<byte> Text => _bytes.AsSpan(0, _length);

        public void Put(ReadOnlySpan<byte> text)
        {
            // Records grow a little each time, so a longer one gets a bit more than it needs.
            if (text.Length > _bytes.Length)
                _bytes = new byte[_length == 0 ? text.Length : text.Length + text.Length / 4];
            text.CopyTo(_bytes);
            _length = text.Length;
        }
    }
}
