/*
 * Gives the design readers typed access to XML, where a missing or unreadable value becomes a
 * DesignFault that names file and line. Parse stores both in the nodes, Fault takes them from
 * there, and the other methods go through Need or Child, so callers needn't check for null.
 */
using System.Globalization;
using System.Xml;
using System.Xml.Linq;

namespace Parlour.Game.Board;

/// <summary>Something in a level design that can't be read or played, with the file and line where it stands.</summary>
public sealed class DesignFault(string file, int line, string what) : FormatException($"{file}, line {line}: {what}")
{
    public string File => file;
    public int Line => line;
    public string What => what;
}

/// <summary>Reads attributes, and says where one is wrong.</summary>
static class DesignXml
{
    /// <summary>Parses a document whose nodes know this file's name and their lines.</summary>
    public static XElement Parse(string file, string text)
    {
        try
        {
            // The reader gets the file name as its base URI; without the two load options Fault
            // would have neither name nor line to report.
            using var reader = XmlReader.Create(new StringReader(text), new XmlReaderSettings(), file);
            return XDocument.Load(reader, LoadOptions.SetBaseUri | LoadOptions.SetLineInfo).Root!;
        }
        catch (XmlException e) { throw new DesignFault(file, e.LineNumber, e.Message); }
    }

    public static DesignFault Fault(this XObject at, string what) => new(at.BaseUri.Length > 0 ? at.BaseUri : "design", ((IXmlLineInfo)at).LineNumber, what);

    public static XElement Child(this XElement of, string name) => of.Element(name) ?? throw of.Fault($"<{name}> is missing");

    static XAttribute Need(this XElement of, string name) => of.Attribute(name) ?? throw of.Fault($"'{name}' is missing");

    public static string Text(this XElement of, string name) => of.Need(name).Value;

    /// <summary>
    /// A sign and spaces around the number are fine; "3.0" or a number too large for an int is a
    /// fault.
    /// </summary>
    public static int Int(this XElement of, string name)
        => int.TryParse(of.Text(name), NumberStyles.Integer, CultureInfo.InvariantCulture, out var n) ? n : throw Unreadable(of, name, "whole number");

    public static float Float(this XElement of, string name)
        => float.TryParse(of.Text(name), NumberStyles.Float, CultureInfo.InvariantCulture, out var n) ? n : throw Unreadable(of, name, "number");

    /// <summary>
    /// Upper and lower case are both accepted, but "1" and "0" are not.
    /// </summary>
    public static bool Flag(this XElement of, string name)
        => bool.TryParse(of.Text(name), out var yes) ? yes : throw Unreadable(of, name, "True or False");

    public static int2 Coordinate(this XElement of, string name)
    {
        // DesignFault is itself a FormatException, so the filter lets the fault for a missing
        // attribute through instead of wrapping it in a second one.
        try { return int2.Parse(of.Text(name)); }
        catch (FormatException e) when (e is not DesignFault) { throw of.Need(name).Fault(e.Message); }
    }

    /// <summary>The template of a kind that an attribute names.</summary>
    public static ContentTemplate Template<T>(this XElement of, Content content, string kind, string name = "name")
        => content.GetTemplate<T>(of.Text(name)) ?? throw of.Need(name).Fault($"unknown {kind} '{of.Text(name)}'");

    static DesignFault Unreadable(XElement of, string name, string wanted) => of.Need(name).Fault($"{name} is '{of.Text(name)}', not a {wanted}");
}
