let lines = '';

function writeOut() {
  process.stdout.write(lines);
  lines = '';
}

process.once('exit', writeOut);

/**
 * Where the log goes. What one turn of the event loop logs is written together: a write costs more
 * than the lines in it.
 */
export const log = {
  write(line: string) {
    if (!lines) setImmediate(writeOut);
    lines += line;
  },
};
