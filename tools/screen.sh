# To be sourced: gives the script a virtual screen until its end if the machine has none.
if [ "$(uname)" = Linux ] && [ -z "${DISPLAY:-}${WAYLAND_DISPLAY:-}" ] && command -v Xvfb >/dev/null; then
    screen_number=$(mktemp)
    # Its own session: a signal that ends the script and its children must leave them their screen until the end.
    setsid Xvfb -displayfd 3 -screen 0 1920x1080x24 -nolisten tcp 3>"$screen_number" >/dev/null 2>&1 &
    screen_process=$!
    trap 'kill $screen_process 2>/dev/null; wait $screen_process 2>/dev/null; rm -f "$screen_number"' EXIT
    for _ in $(seq 100); do
        [ ! -s "$screen_number" ] || break
        sleep .05
    done
    DISPLAY=:$(cat "$screen_number")
    export DISPLAY
fi
