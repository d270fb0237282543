using System.Buffers.Binary;
using System.Text;

namespace Parlour.Engine;

/// <summary>
/// One font file, and what layout has to know of it. Measures are shares of the letter size. They come from the file itself, so that
/// text takes the same room with and without a window.
/// </summary>
public sealed partial class FontFace(string name, string file, int index = 0)
{
    Metrics? metrics;

    public string Name => name;
    public string File => file;

    /// <summary>Which font of a collection file this is.</summary>
    public int Index => index;

    /// <summary>True if the font has a picture for the letter.</summary>
    public bool Has(int rune) => M.Glyph(rune) != 0;

    /// <summary>How far the pen moves on after a letter.</summary>
    public float Advance(int rune) => M.Advance(M.Glyph(rune));

    /// <summary>Thickness of the strokes: 400 is regular, 900 black.</summary>
    public int Weight => M.Weight;

    Metrics M => metrics ??= Metrics.Read(file, index);

    /// <summary>The few tables of a TrueType or OpenType file that layout needs.</summary>
    sealed class Metrics
    {
        readonly Dictionary<int, ushort> glyphs = [];
        ushort[] advances = [1];
        float unitsPerEm = 2;

        public int Weight { get; private set; } = 400;

        public int Glyph(int rune) => glyphs.GetValueOrDefault(rune);
        public float Advance(int glyph) => advances[Math.Min(glyph, advances.Length - 1)] / unitsPerEm;

        public static Metrics Read(string file, int index)
        {
            var made = new Metrics();
            try
            {
                using var stream = System.IO.File.OpenRead(file);
                made.Load(stream, index);
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException or ArgumentException or IndexOutOfRangeException or NotSupportedException)
            {
                // Text is then laid out with letters of one width, which stays readable.
                GameApp.CurrentOrNone?.Log.Once($"Font '{file}' can't be read: {e.Message}");
                return new Metrics();
            }
            return made;
        }

        void Load(FileStream stream, int index)
        {
            var start = 0u;
            var head = Part(stream, 0, 12);
            if (Encoding.ASCII.GetString(head, 0, 4) == "ttcf") start = U32(Part(stream, 12 + 4 * index, 4), 0);
            var tables = new Dictionary<string, (uint At, int Length)>();
            var count = U16(Part(stream, start, 12), 4);
            var list = Part(stream, start + 12, count * 16);
            for (var i = 0; i < count; i++) tables[Encoding.ASCII.GetString(list, i * 16, 4)] = (U32(list, i * 16 + 8), (int)U32(list, i * 16 + 12));
            byte[] Table(string tag) => tables.TryGetValue(tag, out var t) ? Part(stream, t.At, t.Length) : throw new NotSupportedException($"no table '{tag}'");

            unitsPerEm = U16(Table("head"), 18);
            var widths = Table("hmtx");
            advances = new ushort[U16(Table("hhea"), 34)];
            for (var i = 0; i < advances.Length; i++) advances[i] = U16(widths, i * 4);
            if (tables.ContainsKey("OS/2")) Weight = U16(Table("OS/2"), 4);
            ReadLetters(Table("cmap"));
        }

        void ReadLetters(byte[] cmap)
        {
            for (var i = 0; i < U16(cmap, 2); i++)
            {
                int platform = U16(cmap, 4 + i * 8), encoding = U16(cmap, 6 + i * 8), at = (int)U32(cmap, 8 + i * 8);
                if (platform != 0 && (platform != 3 || encoding is not (1 or 10))) continue;
                if (U16(cmap, at) == 4) ReadRanges(cmap, at);
                else if (U16(cmap, at) == 12) ReadGroups(cmap, at);
            }
        }

        void ReadRanges(byte[] t, int at)
        {
            var doubled = U16(t, at + 6);
            int ends = at + 14, starts = ends + doubled + 2, deltas = starts + doubled, offsets = deltas + doubled;
            for (var i = 0; i < doubled; i += 2)
            {
                int first = U16(t, starts + i), last = U16(t, ends + i), offset = U16(t, offsets + i);
                for (var c = first; c <= last && c < 0xFFFF; c++)
                {
                    var glyph = offset == 0 ? c : U16(t, offsets + i + offset + 2 * (c - first));
                    if (glyph != 0) glyphs[c] = (ushort)(glyph + U16(t, deltas + i));
                }
            }
        }

        void ReadGroups(byte[] t, int at)
        {
            for (var i = 0; i < U32(t, at + 12); i++)
            {
                var g = at + 16 + i * 12;
                uint first = U32(t, g), last = Math.Min(U32(t, g + 4), 0x10FFFF), glyph = U32(t, g + 8);
                for (var c = first; c <= last; c++) glyphs[(int)c] = (ushort)(glyph + c - first);
            }
        }

        static byte[] Part(FileStream s, long at, int length)
        {
            if (length < 0 || at + length > s.Length) throw new NotSupportedException("the file is damaged");
            var part = new byte[length];
            s.Position = at;
            s.ReadExactly(part);
            return part;
        }

        static ushort U16(byte[] b, int at) => BinaryPrimitives.ReadUInt16BigEndian(b.AsSpan(at));
        static uint U32(byte[] b, int at) => BinaryPrimitives.ReadUInt32BigEndian(b.AsSpan(at));
    }
}
