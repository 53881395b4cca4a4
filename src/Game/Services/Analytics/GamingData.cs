using CorvellGame;

namespace Quillmere;

/// <summary>Keeps the figures that go with the reports.</summary>
public sealed partial class GamingData : Singleton<GamingData>
{
    private UserMapResourceData _userMapResourceData = new();

    public UserMapResourceData GetUserMapResourceData() => _userMapResourceData;

    public void SetMapResourceData(UserMapResourceData data) => _userMapResourceData = data;

    /// <summary>Seconds of work that the red workers on the main island have left.</summary>
    public int GetAllRedWorkersRemainTime() => UIMap.Current != null ? UIMap.Current.GetAllBoostWR5Pieces().Sum(worker => (int)worker.data.delay) : 0;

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
                red_worker = UIMap.Current != null ? UIMap.Current.GetAllRedWorker().Count : 0,
                red_time = Instance.GetAllRedWorkersRemainTime(),
            });
        }
    }

    /// <summary>What lies within the player's reach on the main island.</summary>
    public sealed class UserMapResourceData
    {
        public int map_coins { get; set; }

        public int map_crystal { get; set; }

        /// <summary>Mana.</summary>
        public int map_potion { get; set; }

        /// <summary>Red workers and their parts, by name.</summary>
        public OrderedDictionary<string, int> map_worker { get; } = [];

        /// <summary>Magic balls and their parts, by name.</summary>
        public OrderedDictionary<string, int> map_magic { get; } = [];

        /// <summary>Chests of the token rush, by name.</summary>
        public OrderedDictionary<string, int> map_rushChest { get; } = [];

        /// <summary>Counts one more piece. Most kinds change nothing.</summary>
        public void Add(MergeObject piece)
        {
            OrderedDictionary<string, int>? counts = piece switch
            {
                BoostWR => map_worker,
                BoostCR => map_magic,
                Chest { objType: Define.BuildingType.TR } => map_rushChest,
                _ => null,
            };
            if (counts is not null)
                counts[piece.obid] = counts.GetValueOrDefault(piece.obid) + 1;
            if (piece is not Currency { IsAvailable: true } || PieceManager.Instance.GetPieceById(piece.obid)?.spawnResources is not { } worth)
                return;
            map_potion += worth.GetValueOrDefault(Define.Currency.MANA);
            // Coins and crystals cannot be collected before their second level.
            if (piece.level < 2)
                return;
            map_coins += worth.GetValueOrDefault(Define.Currency.COIN);
            map_crystal += worth.GetValueOrDefault(Define.Currency.CRYSTAL);
        }
    }
}
