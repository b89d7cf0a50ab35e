const SQLITE_READONLY = 8;
const SQLITE_CORRUPT = 11;
const SQLITE_FULL = 13;
const SQLITE_CANTOPEN = 14;
const SQLITE_NOTADB = 26;
/** What a full disk gives where there is a database already. */
const SQLITE_IOERR_SHMSIZE = 4874;

/** Says in a sentence what keeps the server from starting, and what mends it. */
export function startTrouble(error: unknown): string {
  const { code, errcode, message, path, port, syscall } = error as NodeJS.ErrnoException & {
    errcode?: number;
    port?: number;
  };
  if (code === 'EADDRINUSE') {
    return `Port ${port} is taken: end the program that uses it, or set TALLYBROOK_PORT to another one.`;
  }
  if (code === 'EACCES' && syscall === 'listen') {
    return `Port ${port} is not for ordinary users: set TALLYBROOK_PORT to one from 1024 on.`;
  }
  if (
    code === 'ENOSPC' ||
    code === 'EDQUOT' ||
    errcode === SQLITE_FULL ||
    errcode === SQLITE_IOERR_SHMSIZE
  ) {
    return 'The disk is full: make room, or move the data and name its new folder in TALLYBROOK_DATA.';
  }
  if (path && (code === 'EEXIST' || code === 'ENOTDIR')) {
    return `${path} is no folder: name one in TALLYBROOK_DATA.`;
  }
  if (path && (code === 'EACCES' || code === 'EPERM' || code === 'EROFS')) {
    return `The user who runs the server may not write ${path}: make it theirs, or have the data elsewhere with TALLYBROOK_DATA.`;
  }
  if (errcode === SQLITE_READONLY || errcode === SQLITE_CANTOPEN) {
    return 'The user who runs the server may not write all files in TALLYBROOK_DATA: make them theirs.';
  }
  // The higher bits of a code say why.
  if ([SQLITE_CORRUPT, SQLITE_NOTADB].includes((errcode ?? 0) % 256)) {
    return 'tallybrook.db is damaged: put the whole folder TALLYBROOK_DATA back from your backup.';
  }
  return message ?? String(error);
}
