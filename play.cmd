@echo off
rem Starts the game, after building what changed. Options go to the game; --help lists them.
setlocal
rem Programs that lie in the folder where the player stands are none of ours.
set NoDefaultCurrentDirectoryInExePath=1
rem The PATH doesn't name a .NET that was put into a folder of one's own.
dotnet --list-sdks 2>nul | findstr /b /l 10. >nul || set "PATH=%LocalAppData%\Microsoft\dotnet;%PATH%"
powershell -NoProfile -ExecutionPolicy Bypass -File "%~dp0tools\play.ps1"
if errorlevel 1 (
    pause
    exit /b 1
)
rem The program looks for .NET only where installers put it, not in a folder of one's own.
if not defined DOTNET_ROOT for %%i in (dotnet.exe) do if exist "%%~dp$PATH:ihost\fxr" set "DOTNET_ROOT=%%~dp$PATH:i"
rem A plain start needs this window no more; whoever gives options waits for the answer.
if "%~1"=="" (start "" "%~dp0out\play\Parlour.exe") else "%~dp0out\play\Parlour.exe" %*
