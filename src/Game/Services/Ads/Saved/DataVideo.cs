using CorvellGame;

namespace Quillmere;

/// <summary>Counts today's ads.</summary>
public sealed class DataVideo() : Keeper<DataVideo, DataVideo.VideoDataSave>(SaveName)
{
    public const string SaveName = "VideoDataSave";

    public VideoDataSave datasave => _save;

    public VideoDataSave GetData() => datasave;

    /// <summary>Null until the first ad of the day at this placement.</summary>
    public VideoData? GetVideoData(string uid)
    {
        foreach (VideoData video in datasave.videoList)
        {
            if (video.uid == uid)
                return video;
        }
        return null;
    }

    /// <summary>Today's ads within one of the placement's spans of hours.</summary>
    public int GetLimitPerLife(string uid, int index) => GetVideoData(uid)?.CountIn(index) ?? 0;

    /// <summary>All of today's ads at a placement.</summary>
    public int GetMaxLimit(string uid) => GetVideoData(uid)?.curMaxLimit ?? 0;

    /// <summary>Counts one ad for the day and for a span of hours.</summary>
    public void UpdateMaxLimit(string uid, int index)
    {
        if (GetVideoData(uid) is not { } video)
            datasave.videoList.Add(video = new VideoData { uid = uid });
        video.Count(index);
        Save();
    }

    /// <summary>Counts one interstitial.</summary>
    public void UpdateInsertADMaxLimit()
    {
        datasave.curInsertADMaxLimit++;
        datasave.insertADStartTime = Utils.GetTimeStamp();
        Save();
    }

    /// <summary>Begins a new day.</summary>
    public void ResetData()
    {
        datasave.videoList.Clear();
        (datasave.curInsertADMaxLimit, datasave.insertADStartTime) = (0, 0);
        Save();
    }

    public sealed class VideoDataSave
    {
        [Owned]
        public List<VideoData> videoList { get; set; } = [];

        /// <summary>Today's interstitials.</summary>
        [Owned]
        public int curInsertADMaxLimit { get; set; }

        /// <summary>Of the last interstitial, in seconds since 1970; 0: none today.</summary>
        [Owned]
        public long insertADStartTime { get; set; }
    }

    /// <summary>Today's ads at one placement.</summary>
    public sealed class VideoData : HourlyCounts;
}
