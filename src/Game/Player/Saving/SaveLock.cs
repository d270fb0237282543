using System.Security.Cryptography;
using System.Text;

namespace Parlour.Game.Player;

/// <summary>
/// Locks saved text with a password, so that neither a look nor a changed byte gets through. A file is a mark, the salt of the key,
/// a number used once, a check sum and the text. Text without the mark is taken as it is: it was saved without a password.
/// </summary>
public sealed class SaveLock(string password)
{
    const int SaltSize = 16, NonceSize = 12, TagSize = 16, Rounds = 100_000;
    static readonly byte[] Mark = "#locked1"u8.ToArray();

    byte[] salt = [];
    byte[] key = [];

    public byte[] Lock(ReadOnlySpan<byte> text)
    {
        if (password == "") return text.ToArray();
        if (salt.Length == 0) UseSalt(RandomNumberGenerator.GetBytes(SaltSize));

        var file = new byte[Mark.Length + SaltSize + NonceSize + TagSize + text.Length];
        var parts = new Parts(file);
        Mark.CopyTo(file, 0);
        salt.CopyTo(parts.Salt);
        RandomNumberGenerator.Fill(parts.Nonce);
        using var cipher = new AesGcm(key, TagSize);
        cipher.Encrypt(parts.Nonce, text, parts.Text, parts.Tag);
        return file;
    }

    /// <summary>Throws <see cref="CryptographicException"/> when the password is another one or anything was changed.</summary>
    public byte[] Unlock(byte[] file)
    {
        if (!file.AsSpan().StartsWith(Mark)) return file;
        if (file.Length < Mark.Length + SaltSize + NonceSize + TagSize) throw new CryptographicException("The end of the saved game is missing");

        var parts = new Parts(file);
        if (!parts.Salt.SequenceEqual(salt)) UseSalt(parts.Salt.ToArray());
        var text = new byte[parts.Text.Length];
        using var cipher = new AesGcm(key, TagSize);
        cipher.Decrypt(parts.Nonce, parts.Text, parts.Tag, text);
        return text;
    }

    // Making a key takes many milliseconds by design, so one key serves the whole run.
    void UseSalt(byte[] newSalt)
    {
        salt = newSalt;
        key = Rfc2898DeriveBytes.Pbkdf2(Encoding.UTF8.GetBytes(password), salt, Rounds, HashAlgorithmName.SHA256, 32);
    }

    readonly ref struct Parts(Span<byte> file)
    {
        public readonly Span<byte> Salt = file.Slice(Mark.Length, SaltSize);
        public readonly Span<byte> Nonce = file.Slice(Mark.Length + SaltSize, NonceSize);
        public readonly Span<byte> Tag = file.Slice(Mark.Length + SaltSize + NonceSize, TagSize);
        public readonly Span<byte> Text = file[(Mark.Length + SaltSize + NonceSize + TagSize)..];
    }
}
