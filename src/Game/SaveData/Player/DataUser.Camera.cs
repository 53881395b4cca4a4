/*
 * Holds the position and size of two cameras, the game one and the land one, in dataUserSave. The
 * setters skip negligible or out-of-range values, write the rest to the record at once and call
 * SaveCameraLater, whose single pending save covers both cameras. The getters read the record, so
 * they see a change before it is saved.
 */
using System.Numerics;
using Engine;

namespace Quillmere;

/// <content>Where the player looked last. The view moves all the time, so it is saved only two seconds after it began to move.</content>
public sealed partial class DataUser
{
    private const float SecondsUntilCameraIsSaved = 2;
    private const float MinGameCameraSize = 312;
    private const float MaxGameCameraSize = 600;
    private const float MinLandCameraSize = 3.12f;
    private const float MaxLandCameraSize = 6;

    private bool _isSavingCamera;

    public void SetGameCameraPos(Vector2 pos)
    {
        SavedPlace old = dataUserSave.gameCameraPos;
        if (IsNear(old, pos))
            return;
        // Only the plane position is new; z is carried over from the old place.
        dataUserSave.gameCameraPos = SavedPlace.From(pos, old.z);
        SaveCameraLater();
    }

    public Vector2 GetGameCameraPos() => dataUserSave.gameCameraPos.InPlane;

    public void SetGameCameraSize(float size)
    {
        // The negated pattern also rejects NaN, which fails both comparisons.
        if (size is not (>= MinGameCameraSize and <= MaxGameCameraSize) || size == dataUserSave.cameraSize)
            return;
        dataUserSave.cameraSize = size;
        SaveCameraLater();
    }

    /// <summary>
    /// A recorded size outside 312 to 600, such as 0, gives 312.
    /// </summary>
    public float GetGameCameraSize() =>
        dataUserSave.cameraSize is >= MinGameCameraSize and <= MaxGameCameraSize ? dataUserSave.cameraSize : MinGameCameraSize;

    public void SetLandGameCameraPos(Vector2 pos)
    {
        SavedPlace old = dataUserSave.landGameCameraPos;
        if (IsNear(old, pos))
            return;
        dataUserSave.landGameCameraPos = SavedPlace.From(pos, old.z);
        SaveCameraLater();
    }

    public Vector2 GetLandGameCameraPos() => dataUserSave.landGameCameraPos.InPlane;

    public void SetLandGameCameraSize(float size)
    {
        if (size is not (>= MinLandCameraSize and <= MaxLandCameraSize) || size == dataUserSave.landCameraSize)
            return;
        dataUserSave.landCameraSize = size;
        SaveCameraLater();
    }

    public float GetLandGameCameraSize() =>
        dataUserSave.landCameraSize is >= MinLandCameraSize and <= MaxLandCameraSize ? dataUserSave.landCameraSize : MinLandCameraSize;

    /// <summary>
    /// The distance is squared, so 1e-10 ignores moves shorter than 0.00001.
    /// </summary>
    private static bool IsNear(SavedPlace old, Vector2 pos) => Vector2.DistanceSquared(old.InPlane, pos) < 1e-10f;

    private void SaveCameraLater()
    {
        // A running wait is not restarted: moves at 0 and 1.5 seconds share the save at 2.
        if (_isSavingCamera)
            return;
        _isSavingCamera = true;
        Run(Steps());

        IEnumerator<Wait> Steps()
        {
            yield return Wait.RealSeconds(SecondsUntilCameraIsSaved);
            // Without this reset, later moves would never start another wait.
            _isSavingCamera = false;
            Save();
        }
    }
}
