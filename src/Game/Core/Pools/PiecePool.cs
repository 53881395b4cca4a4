using System.Numerics;
using CorvellGame;
using Engine;
using Engine.UI;

namespace Quillmere;

/// <summary>Keeps the objects of pieces and of guide arrows that left the screen, and hands them out again.</summary>
public sealed class PiecePool : Singleton<PiecePool>
{
    /// <summary>With fewer objects the pool is cleared only by force.</summary>
    private const int WorthClearing = 50;

    private const int MadeInAdvance = 5;
    private const string Piece = "UIPiece";

    private Dictionary<string, Queue<SceneObject>> _pieces = [];
    private Routine? _clearing;

    /// <summary>How many objects are in the pool.</summary>
    public int Count { get; private set; }

    /// <summary>Makes the objects of five pieces in advance.</summary>
    public void Init()
    {
        for (int i = 0; i < MadeInAdvance; i++)
            PushPiece(Piece, Templates.Make("Prefabs/UI/" + Piece));
    }

    /// <summary>An object from the template "Prefabs/folder/key", used before or new.</summary>
    /// <param name="key">The template's name; the object is called so, too.</param>
    /// <param name="parent">Where it goes.</param>
    /// <param name="pos">Its place there.</param>
    /// <param name="folder">Of the template.</param>
    public SceneObject GeneratePiece(
        [ContentName(ContentKind.Template, Below = "Prefabs/{folder}/")] string key, Transform parent, Vector2 pos = default, string folder = "UI")
    {
        SceneObject piece;
        if (_pieces.TryGetValue(key, out Queue<SceneObject>? waiting) && waiting.TryDequeue(out SceneObject? used))
        {
            piece = used;
            Count--;
            piece.Transform.SetParent(parent, keepPlace: false);
        }
        else
        {
            piece = Templates.Make($"Prefabs/{folder}/{key}", parent.Host);
        }
        piece.Name = key;
        piece.Transform.LocalPosition = pos;
        piece.Transform.LocalRotation = 0;
        piece.Transform.SetScale(1);
        piece.Active = true;
        return piece;
    }

    /// <summary>Takes an object back. What is destroyed, or was given back already, is left alone.</summary>
    public void PushPiece(string key, SceneObject? obj)
    {
        if (obj == null || obj.Transform.Parent == Transform)
            return;
        obj.Active = false;
        obj.StopMotion();
        // The object is reused for another piece, so the old piece's component must not stay on it.
        PieceView? piece = obj.Get<PieceView>();
        if (piece != null)
            piece.Destroy();
        obj.Transform.SetParent(Transform, keepPlace: false);
        if (!_pieces.TryGetValue(key, out Queue<SceneObject>? waiting))
            _pieces[key] = waiting = new Queue<SceneObject>();
        waiting.Enqueue(obj);
        Count++;
    }

    /// <summary>Destroys the pooled objects, one a frame, if there are many or <paramref name="isForce"/> is set.</summary>
    public void ResetCacheNow(bool isForce = false)
    {
        if ((!isForce && Count < WorthClearing) || _clearing is { IsRunning: true })
            return;
        // Objects that are given back meanwhile go into new lists and are kept.
        SceneObject[] old = [.. _pieces.Values.SelectMany(waiting => waiting)];
        _pieces = [];
        Count = 0;
        _clearing = Run(old.DestroyOneByOne());
    }
}
