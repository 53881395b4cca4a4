/*
 * Replays the device events of a frame, one by one and in order, into the pointer, the finger
 * states, the key states and the edited text field, all of them services of the world. Enter ties
 * a reader to the world: Read runs at the Touch step of the frame, LetGo when the world pauses.
 * Read prepares the services first, then Pass sends each event on by its kind.
 */
using Engine.Drawing;

namespace Engine.UI;

/// <summary>Passes on the player's input since the frame before, in its order.</summary>
internal sealed class DeviceReader(World world)
{
    private readonly Pointer _pointer = world.Service<Pointer>();
    private readonly FingerStates _fingers = world.Service<FingerStates>();
    private readonly KeyStates _keys = world.Service<KeyStates>();
    private readonly EditedField _edited = world.Service<EditedField>();

    public static void Enter(World world)
    {
        var reader = new DeviceReader(world);
        world.At(FrameStep.Touch, reader.Read);
        // Keys and fingers that go up while the game is paused are not reported.
        world.Paused.Listen(reader.LetGo);
    }

    private void Read()
    {
        _pointer.DropWhatIsOff();
        _fingers.BeginFrame();
        _keys.BeginFrame();
        foreach (DeviceEvent change in world.DeviceEvents)
            Pass(change);
    }

    private void Pass(DeviceEvent change)
    {
        switch (change.Kind)
        {
            case DeviceEventKind.FingerDown:
                // Looked up once, before anyone reacts to the press, so that the finger states and
                // the edited field are told of the same object.
                SceneObject? front = Front(change);
                _fingers.Press(change.Finger, change.Position, front);
                // A press of the right button ends here: it reaches the finger states, but neither
                // the edited field nor the pointer.
                if (change.Finger == Finger.RightButton)
                    break;
                _edited.Touch(front);
                _pointer.Down(change.Finger, change.Position);
                break;
            case DeviceEventKind.FingerMove:
                _fingers.Move(change.Finger, change.Position);
                _pointer.Move(change.Finger, change.Position);
                break;
            case DeviceEventKind.FingerUp:
                _fingers.Lift(change.Finger, change.Position);
                _pointer.Up(change.Finger, change.Position);
                break;
            case DeviceEventKind.Wheel:
                TurnWheel(change);
                break;
            case DeviceEventKind.KeyDown:
                // A key that the edited field takes does not count as pressed. Its KeyUp is passed
                // on all the same, so Lift can come without a Press.
                if (!_edited.Takes(change.Key))
                    _keys.Press(change.Key);
                break;
            case DeviceEventKind.Text:
                _edited.Type(change.Text);
                break;
            case DeviceEventKind.KeyUp:
                _keys.Lift(change.Key);
                break;
        }
    }

    private void TurnWheel(DeviceEvent change)
    {
        SceneObject? front = Front(change);
        // The pointer has the first claim; only a turn it declines goes to the finger states.
        if (!_pointer.TurnWheel(front, change.Notches))
            _fingers.TurnWheel(change.Notches, change.Position, front);
    }

    private void LetGo()
    {
        _pointer.Cancel();
        _fingers.TakeAll();
        _keys.LiftAll();
    }

    /// <summary>
    /// Takes the first graphic that the picker lists at this position; null if it lists none.
    /// </summary>
    private static SceneObject? Front(DeviceEvent change) =>
        Picker.Under(change.Position) is [Graphic front, ..] ? front.Host : null;
}
