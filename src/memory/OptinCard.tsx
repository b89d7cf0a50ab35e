/*
 * Shows one switch in a card and runs the flip that its parent hands in. A press goes through
 * `writes.begin`, which is given `flip`, and that waits for `onFlip`. The card itself holds only
 * whether its flip is under way; the position of the switch comes from `on`, so the parent has to
 * change that.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { useOnline } from '../core/net/connection';
import type { SheetWrites } from '../core/net/useSheetWrites';
import { useT } from '../i18n/i18n';
import { Card } from '../ui/page/Card';
import { PushRow } from '../ui/page/PushRow';
import { useTheme } from '../ui/theme/ThemeProvider';
import { themedStyles, tokens } from '../ui/theme/tokens';

interface OptinCardProps {
  label: string;
  hint?: string;
  on: boolean;
  /** Stands in place of the switch while there is no connection. */
  locked: string;
  /** Stands there while it is flipped. */
  saving?: string;
  writes: SheetWrites;
  /** Resolves when it is done, or has failed. */
  onFlip: () => Promise<unknown>;
}

/** Lets the assistant do something, or not. */
export function OptinCard(props: OptinCardProps) {
  const { label, hint, on, locked, saving, writes, onFlip } = props;
  const t = useT();
  const { palette } = useTheme();
  const online = useOnline();
  const [flipping, setFlipping] = useState(false);

  async function flip() {
    // The flag falls only once `onFlip` resolves. A promise that rejected would skip that step and
    // leave the waiting words standing.
    setFlipping(true);
    await onFlip();
    setFlipping(false);
  }

  // `writes.busy` may stem from another write of the same sheet, so this local flag decides
  // whether the words stand here.
  const waiting = flipping ? (saving ?? t('ms.contract.busy')) : undefined;
  return (
    <View style={!online && styles.off}>
      <Card padding="none">
        <View style={styles.row}>
          <PushRow
            last
            label={label}
            sub={hint}
            on={on}
            busy={writes.busy}
            waiting={online ? waiting : locked}
            color={palette.primary}
            onPress={() => writes.begin(flip)}
          />
        </View>
      </Card>
    </View>
  );
}

const styles = themedStyles((t) => ({
  row: { paddingHorizontal: t.space.lg },
  off: { opacity: tokens.opacity.disabled },
}));
