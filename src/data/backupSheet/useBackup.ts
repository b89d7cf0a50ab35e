import { useEffect, useRef, useState } from 'react';
import { messageOf } from '../../core/net/apiError';
import { isOnline } from '../../core/net/connection';
import { refreshShown } from '../../core/net/shown';
import { t } from '../../i18n/i18n';
import { getRecoveryCode, isWritten } from '../backup/codeStore';
import { giveUpNewCode, keepNewCode, takeNewCode } from '../backup/newCode';
import { type BackupProgress, runBackup } from '../backup/protocol';

/** A recovery code that the user is to write down. */
export interface ShownCode {
  code: string;
  /** It isn't written down yet. */
  isNew: boolean;
  /** This phone keeps it, so it can be shown again. */
  isKept: boolean;
}

interface Run {
  startedAt: number;
  progress?: BackupProgress;
}

/**
 * The backup that runs, and the code to be written down. Both outlast a closed sheet, but no change of
 * the user.
 */
export function useBackup() {
  const [run, setRun] = useState<Run | null>(null);
  const [error, setError] = useState('');
  const [skipped, setSkipped] = useState(0);
  const [shown, setShown] = useState<ShownCode | null>(null);
  const isGone = useRef(false);
  useEffect(() => {
    isGone.current = false;
    return () => {
      isGone.current = true;
    };
  }, []);

  async function start(withNewCode: boolean) {
    if (run || !isOnline()) return;
    const startedAt = Date.now();
    setRun({ startedAt });
    setError('');
    setSkipped(0);
    const before = await getRecoveryCode();
    const known = withNewCode ? null : before;
    try {
      const { code, photosSkipped } = await runBackup({
        code: known,
        keepCode: keepNewCode,
        onProgress: (progress) => setRun({ startedAt, progress }),
        isOver: () => isGone.current,
      });
      const isKept = known !== null || (await takeNewCode(code));
      setSkipped(photosSkipped);
      if (!(await isWritten(code))) setShown({ code, isNew: true, isKept });
    } catch (failure) {
      await giveUpNewCode();
      setError(messageOf(failure, t('ms.bk.backupFailed')));
    }
    setRun(null);
    void refreshShown();
  }

  return { run, error, skipped, shown, start, setError, setShown };
}
