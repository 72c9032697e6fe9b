# Runs a test assembly in several processes, which take its classes one by one from a common folder. Sourced by ./test.
run_side_by_side() {
  assembly=$1 run=$(mktemp -d) pids=()
  shift
  set -m # Each process has a group of its own, so that all it started ends with it.
  trap 'kill -- "${pids[@]/#/-}" 2>/dev/null; rm -rf "$run"' EXIT

  # The first finds out how many classes there are. Few need no company.
  start_process "$@"
  while [ ! -d "$run/waiting" ] && kill -0 "${pids[0]}" 2>/dev/null; do sleep 0.1; done
  local classes places pid status=0
  classes=$(find "$run"/waiting "$run"/running -type f 2>/dev/null | wc -l)
  places=$(count_places)
  while [ "${#pids[@]}" -lt "$places" ] && [ "${#pids[@]}" -lt "$classes" ]; do start_process "$@"; done
  for pid in "${pids[@]}"; do wait "$pid" || status=$?; done
  report
  return "$status"
}

# As many as there are processors, and memory of 1.5 GB for each. A container may have less than its machine.
count_places() {
  local places
  places=$(cat /proc/meminfo /sys/fs/cgroup/{memory,cpu}.max 2>/dev/null | awk -v places="$(nproc)" '
    function limit(most) { if (most < places) places = int(most) }
    /^MemAvailable/ { limit($2 / 1.5e6) }
    /^[0-9]+$/ { limit($1 / 1.5e9) }
    /^[0-9]+ [0-9]+$/ { limit($1 / $2) }
    END { print places }')
  echo "${PROCESSES:-$places}"
}

# Its windows open on a virtual screen of its own. What fails is named at once; the words for that are looked for in English.
start_process() {
  env -u DISPLAY -u WAYLAND_DISPLAY DOTNET_CLI_UI_LANGUAGE=en SHARED_RUN="$run" dotnet test "$assembly" --nologo "$@" </dev/null 2>&1 |
    tee "$run/${#pids[@]}.log" | sed -unE 's/^\[xUnit.net .{11}\] +(.*) \[FAIL\]$/Failed: \1/p' &
  pids+=($!)
}

# What failed, in full; then the sum of all classes. One that never ended counts as a failure.
report() {
  local lost
  sed -E '/^$/d; /^(\[xUnit.net|Starting test execution|A total of 1 test files|(Passed|Failed)!)/d
    /^ +at (System\.(Reflection|Runtime)|Xunit)\./d; s/^  Failed /\n&/' "$run"/*.log
  lost=$(find "$run"/waiting "$run"/running -type f 2>/dev/null | sed 's|.*/||')
  [ -z "$lost" ] || printf '\nNever ended, for its process died: %s' $lost
  cat "$run"/done/* 2>/dev/null | awk -v lost="$(wc -w <<<"$lost")" '
    { passed += $1; failed += $2 } END { print "\n" passed + 0 " passed, " failed + lost " failed" }'
}
