using Kerbline.Engine.Drawing;
using Kerbline.Engine.Interface;
using Kerbline.Plugins.Outside;
using PM;
using Velmorin.Hosting;

/// <summary>
/// The developers' one: plain, and over everything. It asks a shop where the pictures lie; the parameter "PM_STORE_LOOKUP" names the shop, and
/// without it there are none.
/// </summary>
public sealed class EditorPopupWithIcon : Behaviour, IPopupWithIcon
{
    private const string LookupPath = "/WebObjects/MZStoreServices.woa/wa/wsLookup?id=", AddressKey = "artworkUrl60\":\"";
    private const int MostBytes = 1 << 20;

    /// <summary>Null: the shop has none, or did not answer.</summary>
    private readonly Dictionary<string, string?> iconsUrl = [];
    private Board? board;

    public event AdActionString? ClickButtonEvent;

    public bool IsAppInstalled(string appId) => true;

    public void Initialize(Transform? parent, IReadOnlyList<string> apps)
    {
        if (parent != null)
            Transform.SetParent(parent);

        iconsUrl.Clear();
        RunTask(CollectAddresses(apps));
    }

    /// <summary>Takes the place of one that is still open.</summary>
    public void ShowPopup(string appId, string title, string message, IReadOnlyList<string> buttons)
    {
        World.Destroy(board.Alive()?.Object);
        var ground = new SceneObject("Popup", Transform);
        ground.Add<Sheet>(sheet => (sheet.Order, sheet.Modal) = (OverlayLayers.Promotions, true));
        board = ground.GetOrAdd<Area>().Add<Board>("Board");
        board.Area.Fill();
        (board.Title, board.Message, board.Buttons) = (title, message, buttons);
        board.Chosen += OnClickButton;
        if (iconsUrl.GetValueOrDefault(appId) is { } address)
            RunTask(LoadPicture(board, address));
    }

    public void OnClickButton(string button)
    {
        World.Destroy(board.Alive()?.Object);
        EachHandler.Call(ClickButtonEvent, handler => handler(button));
    }

    /// <summary>One after another.</summary>
    private IEnumerator<Wait> CollectAddresses(IReadOnlyList<string> apps)
    {
        string shop = PluginManager.GetParameter("PM_STORE_LOOKUP");
        foreach (string app in apps.Where(app => shop != ""))
        {
            PMLogger.Log($"XY Download app info={app}");
            var call = Web.Send(new WebRequest(shop + LookupPath + Uri.EscapeDataString(app)) { SizeLimit = MostBytes });
            yield return call;
            if (call.Error != null)
                Log.Warning($"WARNING problem with connections to get itunes info about app {app}");

            iconsUrl.TryAdd(app, call.Error == null ? ReadAddress(call.Result!.Text) : null);
        }
    }

    private static string? ReadAddress(string answer)
    {
        int start = answer.IndexOf(AddressKey, StringComparison.Ordinal) + AddressKey.Length;
        int end = start < AddressKey.Length ? -1 : answer.IndexOf('"', start);
        return end < 0 ? null : answer[start..end];
    }

    private static IEnumerator<Wait> LoadPicture(Board board, string address)
    {
        var call = Web.Send(new WebRequest(address) { SizeLimit = MostBytes });
        yield return call;
        if (call.Error == null && board.IsAlive)
            board.Picture = Picture.Decode(call.Result!.Body);
    }

    /// <summary>Places are shares of the window.</summary>
    private sealed class Board : Widget, IClickTarget
    {
        private static readonly TextStyle heading = TrialLook.Strong(52), text = TrialLook.Strong(36);

        public string Title { get; set; } = "";

        public string Message { get; set; } = "";

        public IReadOnlyList<string> Buttons { get; set; } = [];

        public Picture? Picture
        {
            get;
            set
            {
                field = value;
                Redraw();
            }
        }

        public event Action<string>? Chosen;

        public void Clicked(Pointer pointer)
        {
            var size = Area.Size;
            var place = Area.ToLocal(pointer.Position) - Area.Rect.Min;
            for (int i = 0; i < Buttons.Count; i++)
            {
                if (!ButtonAt(i, size).Contains(place))
                    continue;

                Chosen?.Invoke(Buttons[i]);
                return;
            }
        }

        protected override void Paint(Painter painter, Vector2 size)
        {
            painter.Fill(Place(size, 0.25f, 0.05f, 0.5f, 0.75f), TrialLook.Panel, radius: 16);
            painter.Text(Title, heading, Place(size, 0.5f, 0.3f, 0, 0).Min, TrialLook.Text, TextAlign.Centre);
            painter.Text(Message, text, Place(size, 0.5f, 0.42f, 0, 0).Min, TrialLook.SoftText, TextAlign.Centre);
            if (Picture.Alive() is { } picture)
                painter.Picture(picture, Place(size, 0.3f, 0.06f, 0.4f, 0.18f), Color.White);

            for (int i = 0; i < Buttons.Count; i++)
            {
                var button = ButtonAt(i, size);
                painter.Fill(button.Inset(6), TrialLook.Button, radius: 12);
                painter.Text(Buttons[i], text, button.Centre - new Vector2(0, 12), TrialLook.Text, TextAlign.Centre);
            }
        }

        private Rect ButtonAt(int number, Vector2 size) => Place(size, 0.4f / Buttons.Count * number + 0.3f, 0.5f, 0.4f / Buttons.Count, 0.1f);

        /// <summary>Given from the upper left.</summary>
        private static Rect Place(Vector2 size, float left, float top, float width, float height) =>
            new(left * size.X, (1 - top - height) * size.Y, width * size.X, height * size.Y);
    }
}
