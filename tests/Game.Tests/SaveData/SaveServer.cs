using System.Net;
using System.Net.Sockets;
using System.Text;
using System.Web;
using Engine.Assets;

namespace Game.Tests.SaveData;

/// <summary>
/// Keeps copies of islands on this very computer: for each account a file and the figures that came with it. What else lies
/// in its folder can be fetched by name, and answers a question in JSON.
/// </summary>
public sealed class SaveServer : IDisposable
{
    private const int NoCopy = 13010;

    private readonly string _folder = Directory.CreateTempSubdirectory("quillmere-server-").FullName;
    private readonly HttpListener _listener = new();

    public SaveServer()
    {
        using (var free = new TcpListener(IPAddress.Loopback, 0))
        {
            free.Start();
            Address = $"http://127.0.0.1:{((IPEndPoint)free.LocalEndpoint).Port}/";
        }
        _listener.Prefixes.Add(Address);
        _listener.Start();
        new Thread(Serve) { IsBackground = true, Name = "Save server" }.Start();
    }

    public enum Mood
    {
        Fine,

        /// <summary>It takes a copy without a word.</summary>
        IsSilent,

        /// <summary>It knows the request and says no.</summary>
        Refuses,
        TalksNonsense,

        /// <summary>It gives away half of what it should.</summary>
        SendsHalf,
    }

    /// <summary>Ends with a slash.</summary>
    public string Address { get; }

    public Mood Answers { get; set; }

    /// <summary>The methods that it was asked for, and the questions in JSON, in their order.</summary>
    public List<string> Asked { get; } = [];

    /// <summary>Puts something there by hand.</summary>
    /// <param name="name">Its path below the address.</param>
    /// <param name="text">What it holds.</param>
    public void Put(string name, string text)
    {
        string path = Path.Combine(_folder, name);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!); // It lies in the folder.
        File.WriteAllText(path, text);
    }

    /// <summary>The copy of an account; empty if there is none.</summary>
    public string CopyOf(string account) => File.Exists(FileOf(account)) ? File.ReadAllText(FileOf(account)) : "";

    /// <summary>Nobody answers any more.</summary>
    public void GoAway() => _listener.Stop();

    public void Dispose()
    {
        _listener.Close();
        Directory.Delete(_folder, recursive: true);
    }

    private string FileOf(string account) => Path.Combine(_folder, "copies", account);

    private void Serve()
    {
        try
        {
            while (true)
            {
                HttpListenerContext exchange = _listener.GetContext();
                if (exchange.Request.ContentType == "application/json")
                    Asked.Add(new StreamReader(exchange.Request.InputStream, Encoding.UTF8).ReadToEnd());
                bool isForm = exchange.Request is { HttpMethod: "POST", ContentType: not "application/json" };
                byte[] answer = isForm ? Encoding.UTF8.GetBytes(Obey(exchange.Request)) : Give(exchange);
                exchange.Response.OutputStream.Write(answer);
                exchange.Response.Close();
            }
        }
        catch (Exception error) when (error is HttpListenerException or ObjectDisposedException)
        {
            // It went away.
        }
    }

    private byte[] Give(HttpListenerContext exchange)
    {
        string path = Path.Combine(_folder, exchange.Request.Url!.AbsolutePath.TrimStart('/')); // A request that arrives has one.
        if (!File.Exists(path))
        {
            exchange.Response.StatusCode = (int)HttpStatusCode.NotFound;
            return [];
        }
        byte[] file = File.ReadAllBytes(path);
        return Answers == Mood.SendsHalf ? file[..(file.Length / 2)] : file;
    }

    private string Obey(HttpListenerRequest request)
    {
        Dictionary<string, string> fields = ReadForm(request);
        Asked.Add(fields["method"]);
        if (Answers == Mood.Refuses)
            return Reply("", "Not today.", 1);
        if (Answers == Mood.TalksNonsense)
            return "<html>Welcome to the harbour!</html>";

        string file = FileOf(fields["uid"]);
        switch (fields["method"])
        {
            case "uoload":
                Put($"copies/{fields["uid"]}", fields["file"]);
                Put($"copies/{fields["uid"]}.figures", fields["custommetadata"]);
                return Answers == Mood.IsSilent ? "" : Reply("", "", 0);
            case "delete":
                File.Delete(file);
                return Reply("", "", 0);
            case var _ when !File.Exists(file):
                return Reply("", "There is no copy.", NoCopy);
            case "getmeta":
                return Reply(File.ReadAllText(file + ".figures"), "", 0);
            case "download":
                return Reply($"{Address}copies/{fields["uid"]}", "", 0);
            default:
                return Reply("", "There is no such method.", 1);
        }
    }

    private static string Reply(string data, string msg, int code) => Json.Write(new { data, msg, code });

    /// <summary>Both kinds of form. Texts and files alike are UTF-8 here.</summary>
    private static Dictionary<string, string> ReadForm(HttpListenerRequest request)
    {
        using var reader = new StreamReader(request.InputStream, Encoding.UTF8);
        string body = reader.ReadToEnd();
        string[] type = request.ContentType!.Split("boundary="); // A form has one.
        if (type is not [_, var boundary])
            return body.Split('&').Select(field => field.Split('=')).ToDictionary(field => field[0], field => HttpUtility.UrlDecode(field[1]));

        return body.Split("--" + boundary.Trim('"'))[1..^1]
            .Select(part => part.Split("\r\n\r\n", 2))
            .ToDictionary(part => part[0].Split("name=")[1].Split(';')[0].Split('\r')[0].Trim('"'), part => part[1][..^2]);
    }
}
