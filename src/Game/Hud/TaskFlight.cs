using System.Numerics;
using Engine;
using Engine.Assets;
using Engine.Motion;
using Engine.UI;

namespace Quillmere;

/// <summary>The picture of a new quest, which hops up and flies in an arc to its item in the task list.</summary>
public sealed partial class TaskFlight : UIPart
{
    private const float SecondsOfGrowing = 0.3f;
    private const float SecondsOfHop = 0.5f;
    private const float SecondsOfArc = 1;
    private const float SecondsOfTurn = 0.8f;
    private const float SecondsOfRest = 0.15f;
    private const float LargestScale = 1.5f;
    private const float HeightOfArc = 200;
    private const int ShortestHop = 50;
    private const int LongestHop = 99;

    private Vector2 _hop;
    private Vector2 _goal;

    private static SceneObject Layer => LayerManager.Instance.GetLayer(CoreUILayer.Guide);

    /// <param name="picture">What flies.</param>
    /// <param name="start">In the layer of the guide.</param>
    /// <param name="findItem">Is asked in every frame, because the list may be rebuilt meanwhile. Without an item the flight ends.</param>
    /// <param name="ended">Runs once, with or without an item.</param>
    public static void Start(Sprite? picture, Vector2 start, Func<TaskItem?> findItem, Action ended)
    {
        TaskItem? item = findItem();
        if (item == null)
        {
            ended();
            return;
        }
        TaskFlight flight = Templates.Make("Prefabs/UI/effects_UIicontrail", Layer).Require<TaskFlight>();
        flight.m_Icon.Sprite = picture;
        flight.Transform.LocalPosition = start;
        flight.Fly(item.Picture.Size.X / flight.m_Icon.RectTransform.Size.X, findItem, ended);
    }

    private void Fly(float lastScale, Func<TaskItem?> findItem, Action ended)
    {
        _hop = _goal = Transform.LocalPosition + new Vector2(RandomUtils.Range(ShortestHop, LongestHop), RandomUtils.Range(ShortestHop, LongestHop));
        m_Fly.ScaleTo(LargestScale, SecondsOfGrowing);
        Transform.LocalMoveTo(_hop, SecondsOfHop).Done(() =>
        {
            m_Fly.ScaleTo(lastScale, SecondsOfTurn).Ease(Eases.InOutSine);
            Tween.Value(this, 0, 360, SecondsOfTurn, degrees => m_Fly.LocalRotation = degrees).Ease(Eases.InOutSine);
            Tween.Value(this, 0, 1, SecondsOfArc, Follow).Ease(Eases.InOutSine).Then(Tween.Pause(this, SecondsOfRest)).Done(End);
        });

        void Follow(float part)
        {
            TaskItem? item = findItem();
            if (item == null)
            {
                End();
                return;
            }
            // A list that is switched off is not laid out, so the last known place holds.
            if (item.Host.IsActiveInScene || _goal == _hop)
                _goal = item.Picture.BoundsIn(Layer.Transform).Center;
            Transform.LocalPosition = Vector2.Lerp(_hop, _goal, part) + new Vector2(0, 4 * HeightOfArc * part * (1 - part));
        }

        void End()
        {
            if (!Active)
                return;
            Active = false;
            Host.Destroy();
            ended();
        }
    }
}
