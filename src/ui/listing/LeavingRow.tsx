import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { EaseTo } from '../kit/EaseTo';
import { themedStyles } from '../theme/tokens';

/** So long a row fades before it leaves its list. */
export const LEAVE_MS = 180;

interface LeavingRowProps {
  last: boolean;
  /** What it stood for has just been deleted. */
  leaving: boolean;
  children: ReactNode;
}

/** A row of a list from which things can be taken; it fades before it goes. */
export const LeavingRow = ({ last, leaving, children }: LeavingRowProps) => (
  <EaseTo
    look={{ opacity: leaving ? 0 : 1 }}
    duration={LEAVE_MS}
    style={[styles.row, !last && styles.divided]}
  >
    {children}
  </EaseTo>
);

const styles = themedStyles((t) => ({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: t.space.sm,
    minHeight: 60,
    paddingLeft: t.space.lg,
  },
  divided: {
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderStyle: 'dashed',
    borderBottomColor: t.line,
  },
}));
