/*
 * Draws a running backup as four stage names, a bar and a line of words. The stage and its counts
 * come from the backup's progress reports, the seconds from a clock in this component. Photos and
 * upload are measured by their counts; the other two stages have nothing to count, so their bar
 * moves with the seconds.
 */
import { useEffect, useState } from 'react';
import { Text, View } from 'react-native';
import { fill, t as text, useT } from '../../i18n/i18n';
import { StitchBar } from '../../ui/kit/StitchBar';
import { themedStyles } from '../../ui/theme/tokens';
import type { BackupProgress } from '../backup/protocol';

/**
 * In the order in which a backup goes through them: stages before the current one get a tick, so a
 * changed order would tick the wrong ones.
 */
const STAGES = [
  ['payload', 'ms.bk.stagePayload'],
  ['photos', 'ms.bk.stagePhotos'],
  ['seal', 'ms.bk.stageSeal'],
  ['upload', 'ms.bk.stageUpload'],
] as const;

interface ProgressProps {
  /**
   * In milliseconds, as Date.now() gives them.
   */
  startedAt: number;
  /**
   * Missing until the first report; the first stage is marked then, with the bar at 0.
   */
  progress?: BackupProgress;
}

/** How far a backup has come. */
export function Progress({ startedAt, progress }: ProgressProps) {
  const t = useT();
  const seconds = useSecondsSince(startedAt);
  // For 'seal' this is 2, so the names at 0 and 1 are ticked and the one at 2 stands out.
  const now = STAGES.findIndex(([stage]) => stage === (progress?.stage ?? 'payload'));
  const percent = percentOf(progress, seconds);
  return (
    <View style={styles.block}>
      <View style={styles.stages}>
        {STAGES.map(([stage, label], index) => (
          <Text
            key={stage}
            style={[styles.stage, index < now && styles.past, index === now && styles.now]}
          >
            {index < now ? `✓ ${t(label)}` : t(label)}
          </Text>
        ))}
      </View>
      <StitchBar value={percent} mode="length" track />
      <Text style={styles.text}>{wordsOf(progress, seconds, percent)}</Text>
    </View>
  );
}

function useSecondsSince(startedAt: number): number {
  // Begins at the start time and not at the present, so the first second shows 0 even if the
  // component is mounted late; the next tick puts it right.
  const [now, setNow] = useState(startedAt);
  useEffect(() => {
    // Each tick reads the clock instead of adding one, so late or dropped ticks don't make the
    // seconds fall behind.
    const timer = setInterval(() => setNow(Date.now()), 1000);
    return () => clearInterval(timer);
  }, []);
  // 2500 ms count as 2 seconds. A clock that is set back gives 0 and no negative time.
  return Math.max(0, Math.floor((now - startedAt) / 1000));
}

/** What can't be counted seems to come along with the time. */
function percentOf(progress: BackupProgress | undefined, seconds: number): number {
  if (!progress) return 0;
  const { stage, done, total } = progress;
  // Six percent a second, between 8 and 90: 1 second gives 8, 10 seconds give 60, and from 15 on
  // it stays at 90, so that it never looks finished. The seconds run from the start of the backup,
  // so sealing after a long download begins at 90.
  if (stage !== 'upload' && stage !== 'photos') return Math.min(Math.max(seconds * 6, 8), 90);
  // 3 of 8 give 38. A ledger without photos reports a total of 0, which would otherwise divide
  // zero by zero.
  return total === 0 ? 0 : Math.min(Math.round((done / total) * 100), 100);
}

/**
 * Stages without counts tell the seconds, photos the counts, and the upload both counts and
 * percent.
 */
function wordsOf(progress: BackupProgress | undefined, seconds: number, percent: number): string {
  if (!progress) return text('ms.bk.preparing');
  const { stage, done, total } = progress;
  if (stage === 'payload') return fill(text('ms.bk.stageTextPayload'), { n: seconds });
  if (stage === 'seal') return fill(text('ms.bk.stageTextSeal'), { n: seconds });
  if (stage === 'photos') return fill(text('ms.bk.stageTextPhotos'), { d: done, t: total });
  return fill(text('ms.bk.stageTextUpload'), { p: percent, d: done, t: total });
}

const styles = themedStyles((t) => ({
  block: { gap: t.space.sm },
  stages: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', gap: 4 },
  stage: { fontSize: t.font.sm, lineHeight: 18, color: t.textSub },
  past: { color: t.okText },
  now: { fontWeight: t.weight.semibold, color: t.primary },
  text: { fontSize: t.font.base, lineHeight: 20, color: t.textSub },
}));
