using CorvellGame;

namespace Quillmere;

/// <content>The snapshots that windows hand over. Their members are named as the reports name them.</content>
public sealed partial class GamingData
{
    /// <summary>A job that is about to be paid with energy.</summary>
    /// <param name="time">Its seconds; 0 where the sender knows none.</param>
    public sealed record WorkerWorking(string id, int lv, int require_energy, int cur_energy, int time)
    {
        /// <summary>Sends "worker_working_event" for a job on the main island. Call it before the energy is taken.</summary>
        public static void Send(string obid, int level, int price, int seconds = 0) =>
            EventDefine.WORKER_WORKING_EVENT.Send(new WorkerWorking(obid, level, price, DataUser.Instance.dataUserSave.curEnergy, seconds));
    }

    /// <summary>How the workers stand when crystals buy time or goods.</summary>
    public sealed class WorkerRubyTiming
    {
        /// <summary>Where it happens, such as "main".</summary>
        public string change_type { get; set; } = "";

        public int cur_energy { get; set; }

        public int free_worker { get; set; }

        public int busy_worker { get; set; }

        /// <summary>Seconds that the busy workers have left.</summary>
        public int time { get; set; }

        public int red_worker { get; set; }

        public int red_time { get; set; }

        /// <summary>Sends "worker_ruby_timing_event" with the figures of this moment. Call it before the crystals are taken.</summary>
        public static void Send(string changeType)
        {
            DataUserSave user = DataUser.Instance.dataUserSave;
            int busy = GameManager.Instance.GetWorkerWithWorking();
            EventDefine.WORKER_RUBY_TIMING_EVENT.Send(new WorkerRubyTiming
            {
                change_type = changeType,
                cur_energy = user.curEnergy,
                free_worker = user.worker - busy,
                busy_worker = busy,
                time = GameManager.Instance.GetRemainTimeWithWorking(),
                red_worker = DataCollection.Instance.GetAllRedWorkers().Count,
                red_time = Instance.GetAllRedWorkersRemainTime(),
            });
        }
    }
}
