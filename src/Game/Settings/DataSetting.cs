/*
 * Holds five on/off choices in a record that the Keeper base stores under SaveName. Getters read
 * the record and setters alter it through Change; those for sound and music also send a message,
 * so that listeners can react at once.
 */
using CorvellGame;

namespace Quillmere;

/// <summary>Keeps what the player chose in the settings window.</summary>
public sealed class DataSetting() : Keeper<DataSetting, DataSetting.DataSettingSave>(SaveName)
{
    public const string SaveName = "DataSettingSave";

    public bool GetGameSound() => _save.sound;

    public bool GetMusic() => _save.music;

    /// <summary>Ripe plants are harvested without a click.</summary>
    public bool GetAutoCollect() => _save.autoCollect;

    public bool GetNotification() => _save.notification;

    /// <summary>A piece is lifted above the finger that drags it.</summary>
    public bool GetDragOffset() => _save.dragOffset;

    public void SetGameSound(bool isOn)
    {
        // Changed before the message goes out, so that a listener who asks GetGameSound already
        // gets the new value. The message carries no value and is sent even if the choice stayed
        // the same.
        Change(save => save.sound = isOn);
        EventDefine.SOUND_ON_OFF.Send();
    }

    public void SetMusic(bool isOn)
    {
        Change(save => save.music = isOn);
        EventDefine.MUSIC_ON_OFF.Send();
    }

    public void SetAutoCollect(bool isOn) => Change(save => save.autoCollect = isOn);

    public void SetNotification(bool isOn) => Change(save => save.notification = isOn);

    public void SetDragOffset(bool isOn) => Change(save => save.dragOffset = isOn);

    /// <summary>
    /// A new record starts with everything switched on, so a player who has chosen nothing gets all
    /// five.
    /// </summary>
    public sealed class DataSettingSave
    {
        public bool sound { get; set; } = true;

        public bool music { get; set; } = true;

        public bool autoCollect { get; set; } = true;

        public bool notification { get; set; } = true;

        public bool dragOffset { get; set; } = true;
    }
}
