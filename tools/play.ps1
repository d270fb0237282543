# Builds the game for play.cmd if something changed since the last time. On other systems ./play does so itself.
$ErrorActionPreference = 'Stop'
Set-Location -LiteralPath (Split-Path $PSScriptRoot)
$built = 'out/play/built'

function Test-Built {
    if (!(Test-Path out/play/Parlour.exe) -or !(Test-Path $built) -or !(Test-Path out/content)) { return $false }
    $time = (Get-Item $built).LastWriteTimeUtc
    # The folders of the projects themselves are no sign: a build puts bin and obj there.
    $parts = Get-Item src/*/*, assets, tools/Bake/*, tools/play.rsp, Directory.* -Exclude bin, obj
    $below = $parts | Where-Object PSIsContainer | ForEach-Object { $_.EnumerateFileSystemInfos('*', 'AllDirectories') }
    return !($parts + $below | Where-Object { $_.LastWriteTimeUtc -gt $time } | Select-Object -First 1)
}

function Invoke-Dotnet {
    dotnet @args
    if ($LASTEXITCODE) { exit 1 }
}

if (Test-Built) { exit }
if (!(Get-Command dotnet -ErrorAction SilentlyContinue) -or !(dotnet --list-sdks | Select-String '^10\.')) {
    'The .NET 10 SDK is missing: https://dotnet.microsoft.com/download'
    exit 1
}

$null = New-Item out/play -ItemType Directory -Force
while (!$turn) {
    try { $turn = [IO.File]::Open("$PWD/out/play/turn", 'OpenOrCreate', 'ReadWrite', 'None') }
    catch [IO.IOException] {
        if (!$told) { 'Another start is building the game; this one waits for it.' }
        $told = $true
        Start-Sleep 1
    }
}
if (Test-Built) { exit }

# At its very first start dotnet would greet, make a certificate for web servers and report to its makers.
$env:DOTNET_NOLOGO = $env:DOTNET_SKIP_WORKLOAD_INTEGRITY_CHECK = $env:DOTNET_CLI_TELEMETRY_OPTOUT = 1
$env:DOTNET_GENERATE_ASPNET_CERTIFICATE = 'false'
$null = New-Item "$built.now" -ItemType File -Force
if (Test-Path $built) { 'Building what changed' }
else {
    'The game is built first. That takes some minutes, but only this once.'
    'Fetching packages'
    Invoke-Dotnet restore '@tools/play.rsp'
    'Compiling, and drawing all pictures'
}
Invoke-Dotnet publish '@tools/play.rsp'
Move-Item "$built.now" $built -Force
